import { Component, computed, input, output, ViewEncapsulation } from '@angular/core';
import { TquiSelectableTagComponent } from './tqui-selectable-tag.component';

export interface TagItem<K = unknown> {
  key: K;
  label: string;
}

export interface TagSelectionChange<T extends TagItem = TagItem> {
  /** The tapped tag and the state it is to take. */
  updatedSelections: { isSelected: boolean; item: T };
}

/** Tags under a title, any number of them selected. The page writes the selection back. */
@Component({
  selector: 'tqui-tag-list',
  imports: [TquiSelectableTagComponent],
  templateUrl: './tqui-tag-list.component.html',
  styleUrl: './tqui-tag-list.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-tag-list' },
})
export class TquiTagListComponent<T extends TagItem = TagItem> {
  readonly title = input('');
  readonly tags = input<readonly T[]>([]);
  readonly selectedKeys = input<readonly unknown[]>([]);

  readonly valueChange = output<TagSelectionChange<T>>();

  protected readonly selection = computed(() => new Set(this.selectedKeys()));

  protected toggle(item: T, event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.valueChange.emit({ updatedSelections: { isSelected: !this.selection().has(item.key), item } });
  }
}
