import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { AttachmentDefaultPreview, type AttachmentPreviewItem } from './attachment-preview';
import { TquiAttachmentPreviewModalComponent } from './tqui-attachment-preview-modal.component';

const items: AttachmentPreviewItem[] = [
  { key: 'a', filename: 'a.jpg' },
  { key: 'b', filename: 'b.jpg', title: '' },
  { key: 'c', filename: 'c.jpg', title: 'Third' },
];

describe('attachment viewer', () => {
  let fixture: ComponentFixture<TquiAttachmentPreviewModalComponent>;
  let viewer: TquiAttachmentPreviewModalComponent;
  let emitted: (string | null)[];

  const open = async (list: AttachmentPreviewItem[], initialItemIndex: number) => {
    fixture.componentRef.setInput('initialItemIndex', initialItemIndex);
    fixture.componentRef.setInput('items', list);
    await fixture.whenStable();
  };

  beforeEach(() => {
    TestBed.overrideComponent(TquiAttachmentPreviewModalComponent, { set: { template: '', imports: [] } });
    fixture = TestBed.createComponent(TquiAttachmentPreviewModalComponent);
    viewer = fixture.componentInstance;
    emitted = [];
    viewer.currentItem.subscribe((item) => emitted.push(item && String(item.key)));
  });

  it.each([
    { name: 'the wanted item', list: items, index: 2, counter: '3/3', title: 'Third', back: true, on: false },
    {
      name: 'an empty title as it is',
      list: items,
      index: 1,
      counter: '2/3',
      title: '',
      back: true,
      on: true,
    },
    {
      name: 'the first item beyond the end',
      list: items,
      index: 3,
      counter: '1/3',
      title: 'a.jpg',
      back: false,
      on: true,
    },
    {
      name: 'no item at a negative position',
      list: items,
      index: -1,
      counter: '0/3',
      title: '',
      back: false,
      on: true,
    },
    { name: 'an empty list', list: [], index: 0, counter: '0/0', title: '', back: false, on: false },
  ])('shows $name', async ({ list, index, counter, title, back, on }) => {
    await open(list, index);
    expect(viewer.footerText()).toBe(counter);
    expect(viewer.title()).toBe(title);
    expect([viewer.canGoBackward(), viewer.canGoForward()]).toEqual([back, on]);
  });

  it('reports each item that becomes current, once', async () => {
    await open(items, -1);
    for (const move of ['toNextItem', 'toNextItem', 'toPreviousItem', 'toPreviousItem'] as const) {
      viewer[move]();
      await fixture.whenStable();
    }
    expect(emitted).toEqual([null, 'a', 'b', 'a']);
  });

  it('keeps place and previews when the list is bound anew, and shows what takes a removed item’s place', async () => {
    await open(items, 1);
    viewer.setPreview('b', new AttachmentDefaultPreview());
    await open([items[0], { ...items[1], remarks: 'Fetched' }, items[2]], 1);
    expect(viewer.currentRemarks()).toBe('Fetched');
    expect(viewer.getPreview('b')?.previewType).toBe('default');
    await open([items[0], items[2]], 1);
    expect(emitted).toEqual(['b', 'c']);
    expect(viewer.getPreview('c')).toBeNull();
  });
});
