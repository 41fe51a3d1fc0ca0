import { inject, Service } from '@angular/core';
import { CustomStorage } from '../../core/storage/custom-storage';
import { StoredPhotos } from '../../core/storage/stored-photos';
import type { StockTakeImage, StockTakeImages } from './stock-take';

const none: StockTakeImages = { images: [], remark: [] };
const idsOf = ({ images }: StockTakeImages) => images.map(({ id }) => id).join();
const keyOf = (id: string) => `stokeTake-${id}-images`;

/** The photos that wait to be uploaded with a stock take. */
@Service()
export class StockTakePhotos {
  private readonly storage = inject(CustomStorage);
  private readonly photos = inject(StoredPhotos);

  async of(id: string): Promise<StockTakeImages> {
    return (await this.storage.get(keyOf(id))) ?? none;
  }

  fileOf({ blob }: StockTakeImage): Promise<Blob> {
    return this.photos.fileOf(blob);
  }

  /** How large all photos are together. */
  async bytesOf(id: string): Promise<number> {
    const files = await Promise.all((await this.of(id)).images.map((image) => this.fileOf(image)));
    return files.reduce((sum, { size }) => sum + size, 0);
  }

  /** Answers how many there are now. Rejects when there is no room. */
  async add(id: string, photo: string, remark: string): Promise<number> {
    const blob = await this.photos.keep(photo);
    try {
      const { images } = await this.storage.change<StockTakeImages>(keyOf(id), (stored = none) => ({
        images: [...stored.images, { id: Date.now(), blob }],
        // The server expects a text for each photo.
        remark: [...stored.remark, remark || ' '],
      }));
      return images.length;
    } catch (error) {
      await this.photos.remove(blob);
      throw error;
    }
  }

  async remove(id: string, image: StockTakeImage): Promise<void> {
    const { images } = await this.storage.change<StockTakeImages>(keyOf(id), (stored = none) => {
      const isKept = (_: unknown, index: number) => stored.images[index].id !== image.id;
      return { images: stored.images.filter(isKept), remark: stored.remark.filter(isKept) };
    });
    if (!images.length) await this.storage.remove(keyOf(id));
    await this.photos.remove(image.blob);
  }

  /** The server has these; once one is added or deleted, it gets all of them anew. */
  async markSent(id: string, sent: StockTakeImages): Promise<void> {
    await this.storage.change<StockTakeImages>(keyOf(id), (stored = none) => ({
      ...stored,
      isSent: idsOf(stored) === idsOf(sent),
    }));
  }

  async areSent(id: string): Promise<boolean> {
    const { images, isSent } = await this.of(id);
    return !images.length || !!isSent;
  }

  async clear(id: string): Promise<void> {
    const { images } = await this.of(id);
    await Promise.all(images.map(({ blob }) => this.photos.remove(blob)));
    await this.storage.remove(keyOf(id));
  }
}
