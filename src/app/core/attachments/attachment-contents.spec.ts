import { TestBed } from '@angular/core/testing';
import { defer, firstValueFrom, type Observable, of, Subject } from 'rxjs';
import { AttachmentContents } from './attachment-contents';

describe('AttachmentContents', () => {
  const answer = vi.fn<() => Observable<Blob>>();
  const attachment = { key: 'a', content: defer(answer) };
  let contents: AttachmentContents;
  let loading: { src: string; onload: () => void; onerror: () => void }[];

  beforeEach(() => {
    loading = [];
    answer.mockReset().mockImplementation(() => of(new Blob(['picture'])));
    vi.stubGlobal('Image', function (this: (typeof loading)[number]) {
      loading.push(this);
    });
    let addresses = 0;
    URL.createObjectURL = vi.fn(() => `blob:${++addresses}`);
    URL.revokeObjectURL = vi.fn();
    TestBed.configureTestingModule({ providers: [AttachmentContents] });
    contents = TestBed.inject(AttachmentContents);
  });

  afterEach(() => vi.unstubAllGlobals());

  const nextImage = (count: number) => vi.waitFor(() => expect(loading).toHaveLength(count));

  it('waits for a picture as long as it takes', async () => {
    vi.useFakeTimers();
    const settled = vi.fn();
    const address = firstValueFrom(contents.pictureOf(attachment));
    address.then(settled, settled);
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(settled).not.toHaveBeenCalled();
    loading[0].onload();
    expect(await address).toBe('blob:1');
  });

  it('fetches once for all who ask, also at the same time, and frees the memory with the page', async () => {
    const address = () => firstValueFrom(contents.addressOf(attachment));
    const [first, second] = await Promise.all([address(), address()]);
    // In a place on the page, too: it has no turn to wait for.
    const inPlace = contents.addressOf(attachment, document.createElement('div'));
    expect([first, second, await firstValueFrom(inPlace)]).toEqual(['blob:1', 'blob:1', 'blob:1']);
    expect(answer).toHaveBeenCalledOnce();
    TestBed.resetTestingModule();
    expect(URL.revokeObjectURL).toHaveBeenCalledExactlyOnceWith('blob:1');
  });

  it('cancels what nobody waits for any longer, and fetches it anew for the next one', async () => {
    const request = new Subject<Blob>();
    answer.mockReturnValueOnce(request);
    const first = contents.addressOf(attachment).subscribe();
    const second = contents.fetch(attachment).subscribe();
    first.unsubscribe();
    expect(request.observed).toBe(true);
    second.unsubscribe();
    expect(request.observed).toBe(false);
    expect((await contents.bytesOf(attachment)).size).toBe('picture'.length);
  });

  it('fetches anew what failed or was no picture', async () => {
    answer.mockImplementationOnce(() => {
      throw new Error('No network');
    });
    await expect(firstValueFrom(contents.pictureOf(attachment))).rejects.toThrow('No network');
    const broken = firstValueFrom(contents.pictureOf(attachment));
    await nextImage(1);
    loading[0].onerror();
    await expect(broken).rejects.toThrow('Not a picture');
    await contents.bytesOf(attachment);
    expect(answer).toHaveBeenCalledTimes(3);
  });
});
