import { Component, computed, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { groupsOf, isGroup, leavesOf, rowsOf, type TreeListNode, type TreeRow } from './tree-list-node';

type Value = TreeListNode['value'];

/** Groups of choices to tick, one by one or whole. A group holds no tick of its own: it shows those of its choices. */
@Component({
  selector: 'app-tree-list',
  imports: [NamedIconComponent, TranslatePipe],
  templateUrl: './tree-list.component.html',
  styleUrl: './tree-list.component.scss',
})
export class TreeListComponent {
  private readonly nodes = signal<readonly TreeListNode[]>([]);
  private readonly open = signal<ReadonlySet<Value>>(new Set());
  private readonly selected = signal<ReadonlySet<Value>>(new Set());

  protected readonly rows = computed(() => rowsOf(this.nodes(), this.open()));
  protected readonly isGroup = isGroup;

  /** The ticked choices, in the order in which they were ticked. */
  readonly checklistSelection = computed(() => {
    const leaves = new Map(
      this.nodes()
        .flatMap(leavesOf)
        .map((leaf) => [leaf.value, leaf]),
    );
    return [...this.selected()].flatMap((value) => leaves.get(value) ?? []);
  });

  /** The preset takes the place of what was ticked before. */
  setTreeData(
    nodes: readonly TreeListNode[],
    preset: readonly Pick<TreeListNode, 'value'>[] = [],
    isAllOpen = false,
  ): void {
    const open = groupsOf(nodes).filter((group) => isAllOpen || group.isCustomizationExpand);
    this.nodes.set(nodes);
    this.open.set(new Set(open.map(({ value }) => value)));
    this.selected.set(new Set(preset.map(({ value }) => value)));
  }

  clearSelection(): void {
    this.selected.set(new Set());
  }

  protected isOpen({ node }: TreeRow): boolean {
    return this.open().has(node.value);
  }

  protected tickedOf({ leaves }: TreeRow): 'all' | 'some' | 'none' {
    const ticked = leaves.filter(({ value }) => this.selected().has(value)).length;
    return ticked === leaves.length ? 'all' : ticked ? 'some' : 'none';
  }

  protected toggleOpen({ node }: TreeRow): void {
    const open = new Set(this.open());
    if (!open.delete(node.value)) open.add(node.value);
    this.open.set(open);
  }

  protected toggle(row: TreeRow): void {
    const isTicked = this.tickedOf(row) === 'all';
    const selected = new Set(this.selected());
    for (const { value } of row.leaves) {
      if (isTicked) selected.delete(value);
      else selected.add(value);
    }
    this.selected.set(selected);
  }
}
