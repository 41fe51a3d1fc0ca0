import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { playStorage } from '../../core/files/storage.testing';
import { setUpCore } from '../../core/session/session.testing';
import { PhotoDraft } from './photo-draft';

const picture = (content: string) => new Blob([content], { type: 'image/jpeg' });

describe('PhotoDraft', () => {
  let core: ReturnType<typeof setUpCore>;
  let draft: PhotoDraft;
  let puts: ReturnType<typeof playStorage>;

  beforeEach(() => {
    core = setUpCore([PhotoDraft]);
    draft = TestBed.inject(PhotoDraft);
    URL.createObjectURL = vi.fn((blob: Blob) => `blob:${blob.size}`);
    URL.revokeObjectURL = vi.fn();
    puts = playStorage();
    vi.spyOn(console, 'error').mockReturnValue();
  });

  afterEach(() => vi.unstubAllGlobals());

  /** What the app asks an address for, each file before its upload. */
  const asked = () => core.server.match(({ url }) => url.endsWith('storage/file/uploadUrl'));
  const arrive = (address: TestRequest) => {
    const name = address.request.params.get('key');
    address.flush({ uploadUrl: 'https://storage.example/1', key: `stored/${name}` });
    puts.at(-1)!.answer();
  };
  /** The app asks for the addresses of one photo at a time, and has it stored there. */
  const arriveWhole = ({ uploadName }: { uploadName: string }) => {
    const addresses = asked();
    const names = addresses.map(({ request }) => request.params.get('key'));
    expect(names).toEqual([`thumbnail-${uploadName}`, uploadName]);
    addresses.forEach(arrive);
  };
  const types = () => draft.tiles().map(({ type }) => type);
  const confirmRemoval = (key: string) => {
    draft.remove(key);
    TestBed.inject(CustomDialogService).options.primaryBtn.onClick?.();
  };

  it('holds the form back for a photo that can’t be drawn on yet, and no longer than that', async () => {
    let fail = (_error: Error): void => undefined;
    const coming = draft.waitFor(new Promise((_done, reject) => (fail = reject)));
    expect([types(), draft.obstacle()]).toEqual([['loading'], 'uploading']);
    fail(new Error('No picture'));
    await expect(coming).rejects.toThrow('No picture');
    expect([draft.tiles(), draft.obstacle()]).toEqual([[], undefined]);
  });

  it('uploads one photo after another, each beside its thumbnail, and tells of those that wait', () => {
    draft.add(picture('one'), picture('1'));
    draft.add(picture('two'), picture('2'));
    const [first, second] = draft.photos();
    expect([types(), draft.obstacle()]).toEqual([['loading', 'waiting'], 'uploading']);
    arriveWhole(first);
    expect([types(), draft.obstacle()]).toEqual([['image', 'loading'], 'uploading']);
    arriveWhole(second);
    expect(draft.obstacle()).toBeUndefined();
    expect(draft.attachments('size')).toEqual([
      {
        displaySeq: 0,
        attachment: {
          displayName: `${first.key}.jpeg`,
          s3Id: `stored/${first.key}.jpeg`,
          s3ThumbnailId: `stored/thumbnail-${first.key}.jpeg`,
          size: 3,
        },
      },
      { displaySeq: 1, attachment: expect.objectContaining({ displayName: second.uploadName }) },
    ]);
    expect(draft.attachments()[0].attachment).not.toHaveProperty('size');
    expect(draft.attachments('id')[0].attachment.id).toBeNull();
  });

  it('cancels a photo that is removed or whose form is given up, and goes on with the next', () => {
    for (const content of ['one', 'two', 'three', 'four', 'five']) draft.add(picture(content), picture('1'));
    const [first, second, third] = draft.photos();
    const [thumbnail, photo] = asked();
    thumbnail.flush({ uploadUrl: 'https://storage.example/1', key: '1' });
    confirmRemoval(second.key);
    confirmRemoval(first.key);
    expect([puts[0].isAborted, photo.cancelled]).toEqual([true, true]);
    arriveWhole(third);
    expect(types()).toEqual(['image', 'loading', 'waiting']);
    const next = asked();
    draft.giveUp();
    expect([types(), next.map(({ cancelled }) => cancelled)]).toEqual([['image'], [true, true]]);
    expect(core.server.match(() => true)).toEqual([]);
    draft.clear();
    expect(draft.photos()).toEqual([]);
    expect(URL.revokeObjectURL).toHaveBeenCalledTimes(5);
  });

  it('marks a photo whose upload ends without an answer, and tries it again', async () => {
    draft.add(picture('one'), picture('1'));
    draft.add(picture('two'), picture('2'));
    const [first, second] = draft.photos();
    // The wrapper settles this one by itself.
    const [refused, beside] = asked();
    refused.flush({ code: '10002' }, { status: 403, statusText: 'No' });
    await vi.waitFor(() => expect(draft.obstacle()).toBe('error'));
    expect(beside.cancelled).toBe(true);
    draft.retry(first.key);
    for (const photo of [second, first]) arriveWhole(photo);
    expect(types()).toEqual(['image', 'image']);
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
