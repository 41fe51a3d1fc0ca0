import { TestBed } from '@angular/core/testing';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { PhotoDraft } from './photo-draft';

const picture = (content: string) => new Blob([content], { type: 'image/jpeg' });

describe('PhotoDraft', () => {
  let core: ReturnType<typeof setUpCore>;
  let draft: PhotoDraft;

  beforeEach(() => {
    core = setUpCore([PhotoDraft]);
    draft = TestBed.inject(PhotoDraft);
    URL.createObjectURL = vi.fn((blob: Blob) => `blob:${blob.size}`);
    URL.revokeObjectURL = vi.fn();
    vi.stubGlobal('fetch', async () => new Response());
    vi.spyOn(console, 'error').mockReturnValue();
  });

  afterEach(() => vi.unstubAllGlobals());

  const addresses = () => core.server.match(({ url }) => url.endsWith('storage/file/uploadUrl'));
  const answer = (requests = addresses()) => {
    for (const each of requests) {
      const key = `stored/${each.request.params.get('key')}`;
      each.flush({ uploadUrl: 'https://storage.example/1', key });
    }
  };
  const confirmRemoval = (key: string) => {
    draft.remove(key);
    TestBed.inject(CustomDialogService).options.primaryBtn.onClick?.();
  };

  it('holds the form back for a photo that can’t be drawn on yet, and no longer than that', async () => {
    let fail = (_error: Error): void => undefined;
    const coming = draft.waitFor(new Promise((_done, reject) => (fail = reject)));
    expect([draft.tiles().map(({ type }) => type), draft.obstacle()]).toEqual([['loading'], 'uploading']);
    fail(new Error('No picture'));
    await expect(coming).rejects.toThrow('No picture');
    expect([draft.tiles(), draft.obstacle()]).toEqual([[], undefined]);
  });

  it('keeps photos in the order taken, whatever order their uploads end in', async () => {
    draft.add(picture('one'), picture('1'));
    const first = addresses();
    draft.add(picture('two'), picture('2'));
    answer();
    await vi.waitFor(() => expect(draft.tiles().map(({ type }) => type)).toEqual(['loading', 'image']));
    expect(draft.obstacle()).toBe('uploading');
    answer(first);
    await vi.waitFor(() => expect(draft.obstacle()).toBeUndefined());
    const [{ key }, second] = draft.photos();
    expect(draft.attachments('size')).toEqual([
      {
        displaySeq: 0,
        attachment: {
          displayName: `${key}.jpeg`,
          s3Id: `stored/${key}.jpeg`,
          s3ThumbnailId: `stored/thumbnail-${key}.jpeg`,
          size: 3,
        },
      },
      { displaySeq: 1, attachment: expect.objectContaining({ displayName: second.uploadName }) },
    ]);
    expect(draft.attachments()[0].attachment).not.toHaveProperty('size');
    expect(draft.attachments('id')[0].attachment.id).toBeNull();
  });

  it('forgets a photo that is removed or cleared while it uploads', async () => {
    draft.add(picture('one'), picture('1'));
    const removed = addresses();
    confirmRemoval(draft.photos()[0].key);
    draft.add(picture('two'), picture('2'));
    answer(removed);
    answer();
    await vi.waitFor(() => expect(draft.tiles()).toMatchObject([{ type: 'image' }]));
    draft.clear();
    expect(draft.photos()).toEqual([]);
    expect(URL.revokeObjectURL).toHaveBeenCalledTimes(2);
  });

  it('marks a photo whose upload ends without an answer, and tries it again', async () => {
    draft.add(picture('one'), picture('1'));
    // The wrapper settles this one by itself.
    for (const each of addresses()) each.flush({ code: '10002' }, { status: 403, statusText: 'No' });
    await vi.waitFor(() => expect(draft.obstacle()).toBe('error'));
    draft.retry(draft.photos()[0].key);
    answer();
    await vi.waitFor(() => expect(draft.tiles()).toMatchObject([{ type: 'image' }]));
  });

  it('takes up stored photos in their order, and sends them back as they were', async () => {
    const stored = (displaySeq: number) => ({
      displaySeq,
      attachment: {
        id: 70 + displaySeq,
        displayName: 'a.jpeg',
        s3Id: `s${displaySeq}`,
        s3ThumbnailId: `t${displaySeq}`,
      },
    });
    draft.load([stored(1), stored(0)]);
    core.server.expectOne(({ params }) => params.get('key') === 't0').flush(picture('thumb'));
    await vi.waitFor(() => expect(draft.tiles()[0].thumbnailUrl).toBe('blob:5'));
    expect(draft.obstacle()).toBeUndefined();
    expect(draft.attachments('id')).toEqual([stored(0), stored(1)]);
  });
});
