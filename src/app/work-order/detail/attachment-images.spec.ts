import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { WorkOrderService } from '../work-order.service';
import { AttachmentImages } from './attachment-images';

describe('AttachmentImages', () => {
  const getAttachmentImage = vi.fn();
  let images: AttachmentImages;
  let loading: { src: string; onload: () => void; onerror: () => void }[];

  beforeEach(() => {
    loading = [];
    getAttachmentImage.mockReset().mockReturnValue(of(new Blob(['picture'])));
    vi.stubGlobal('Image', function (this: (typeof loading)[number]) {
      loading.push(this);
    });
    URL.createObjectURL = vi.fn(() => 'blob:1');
    URL.revokeObjectURL = vi.fn();
    TestBed.configureTestingModule({
      providers: [AttachmentImages, { provide: WorkOrderService, useValue: { getAttachmentImage } }],
    });
    images = TestBed.inject(AttachmentImages);
  });

  afterEach(() => vi.unstubAllGlobals());

  const nextImage = (count: number) => vi.waitFor(() => expect(loading).toHaveLength(count));

  it('waits for the picture as long as it takes, and downloads it once', async () => {
    vi.useFakeTimers();
    const settled = vi.fn();
    const address = images.addressOf({ key: 'a' });
    address.then(settled, settled);
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(settled).not.toHaveBeenCalled();
    loading[0].onload();
    expect(await address).toBe('blob:1');

    const again = images.addressOf({ key: 'a' });
    await nextImage(2);
    loading[1].onload();
    expect(await again).toBe('blob:1');
    expect(getAttachmentImage).toHaveBeenCalledOnce();
  });

  it('fails with the picture or with its download, and then tries both anew', async () => {
    const broken = images.addressOf({ key: 'a' });
    await nextImage(1);
    loading[0].onerror();
    await expect(broken).rejects.toThrow();
    getAttachmentImage.mockReturnValue(throwError(() => ({ code: '0' })));
    await expect(images.addressOf({ key: 'a' })).rejects.toEqual({ code: '0' });
    expect(getAttachmentImage).toHaveBeenCalledTimes(2);
  });
});
