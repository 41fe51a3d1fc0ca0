import { inject, Service } from '@angular/core';
import { StoredPhotos } from '../../core/storage/stored-photos';
import { pictureCompression } from './patrol-pictures';
import type { PatrolDefectForm, PatrolPhoto } from '../patrol-data';

/** The photos of defects. Stored ones stand beside the list of defects, which would soon be too large with them. */
@Service()
export class DefectPhotos {
  private readonly photos = inject(StoredPhotos);

  /** Gives new photos their thumbnails and stores them. Rejects when one can't be read or there is no room. */
  async keep(photos: readonly PatrolPhoto[]): Promise<PatrolPhoto[]> {
    const kept: PatrolPhoto[] = [];
    try {
      for (const photo of photos) kept.push(await this.keepOne(photo));
      return kept;
    } catch (error) {
      await this.drop(kept, photos);
      throw error;
    }
  }

  /** The photos in full, as data URLs. */
  async read(photos: readonly PatrolPhoto[]): Promise<string[]> {
    return Promise.all(
      photos.map(async (one) => (await this.photos.read(one.filedata)) ?? one.thumbnailData),
    );
  }

  /** Removes what no record holds any more after a change of their list. */
  async drop(before: readonly PatrolPhoto[], after: readonly PatrolPhoto[]): Promise<void> {
    const left = new Set(after.map(({ filedata }) => filedata));
    await Promise.all(before.map(({ filedata }) => left.has(filedata) || this.photos.remove(filedata)));
  }

  private async keepOne(photo: PatrolPhoto): Promise<PatrolPhoto> {
    if (photo.isThumbnail) return photo;
    const thumbnail = await pictureCompression(photo.filedata, 0.2);
    const filedata = await this.photos.keep(photo.filedata);
    return { ...photo, filedata, thumbnailUrl: thumbnail, thumbnailData: thumbnail, isThumbnail: true };
  }
}

export const photosOfDefects = (defects: readonly Pick<PatrolDefectForm, 'imgDataList'>[]): PatrolPhoto[] =>
  defects.flatMap(({ imgDataList }) => imgDataList);
