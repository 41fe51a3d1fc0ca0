import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import type { TreeListNode } from './tree-list-node';
import { TreeListComponent } from './tree-list.component';

const leaf = (value: string): TreeListNode => ({ value, label: value });
const nodes: TreeListNode[] = [
  { ...leaf('unsafe'), children: [leaf('wet'), leaf('loose')], isCustomizationExpand: true },
  { ...leaf('general'), children: [leaf('lamp')] },
];

describe('TreeListComponent', () => {
  let fixture: ComponentFixture<TreeListComponent>;
  let tree: TreeListComponent;

  beforeEach(() => {
    setUpCore();
    fixture = TestBed.createComponent(TreeListComponent);
    tree = fixture.componentInstance;
  });

  const boxes = async () => {
    await fixture.whenStable();
    const inputs: HTMLInputElement[] = [...fixture.nativeElement.querySelectorAll('input')];
    return new Map(inputs.map((input) => [input.closest('label')!.textContent.trim(), input]));
  };
  const tick = async (label: string) => (await boxes()).get(label)!.click();
  const chosen = () => tree.checklistSelection().map(({ value }) => value);

  it('shows on a group what is ticked in it, and ticks it whole', async () => {
    tree.setTreeData(nodes);
    await tick('loose');
    expect((await boxes()).get('unsafe')).toMatchObject({ checked: false, indeterminate: true });
    await tick('wet');
    expect((await boxes()).get('unsafe')).toMatchObject({ checked: true, indeterminate: false });
    // Closed or open, all of a group's choices go with it.
    await tick('general');
    expect(chosen()).toEqual(['loose', 'wet', 'lamp']);
    await tick('unsafe');
    expect(chosen()).toEqual(['lamp']);
  });

  it('begins with the preset, whatever was ticked and not applied', async () => {
    tree.setTreeData(nodes);
    await tick('wet');
    tree.setTreeData(nodes, [leaf('lamp')], true);
    expect(chosen()).toEqual(['lamp']);
    expect([...(await boxes()).keys()]).toEqual(['unsafe', 'wet', 'loose', 'general', 'lamp']);
  });
});
