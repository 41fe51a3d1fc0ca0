import { inject, Service } from '@angular/core';
import { StoredPhotos } from '../../core/storage/stored-photos';
import { pictureCompression } from '../device/patrol-pictures';
import type { PatrolDefectForm, PatrolPhoto } from '../patrol-records';

type WithPhotos = Pick<PatrolDefectForm, 'imgDataList'>;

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
      await this.drop([{ imgDataList: kept }], [{ imgDataList: photos }]);
      throw error;
    }
  }

  /** The photos in full, as data URLs. */
  async read(photos: readonly PatrolPhoto[]): Promise<string[]> {
    return Promise.all(
      photos.map(async (one) => (await this.photos.read(one.filedata)) ?? one.thumbnailData),
    );
  }

  /** Removes what no defect has any more after a change of their list. */
  async drop(before: readonly WithPhotos[], after: readonly WithPhotos[]): Promise<void> {
    const left = new Set(filesOf(after));
    await Promise.all(filesOf(before).map((file) => left.has(file) || this.photos.remove(file)));
  }

  private async keepOne(photo: PatrolPhoto): Promise<PatrolPhoto> {
    if (photo.isThumbnail) return photo;
    const thumbnail = await pictureCompression(photo.filedata, 0.2);
    const filedata = await this.photos.keep(photo.filedata);
    return { ...photo, filedata, thumbnailUrl: thumbnail, thumbnailData: thumbnail, isThumbnail: true };
  }
}

const filesOf = (defects: readonly WithPhotos[]) =>
  defects.flatMap(({ imgDataList }) => imgDataList.map(({ filedata }) => filedata));
