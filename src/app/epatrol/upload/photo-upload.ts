import { inject, Service } from '@angular/core';
import { FileService } from '../../core/files/file.service';
import { answerOf } from '../../core/requests/answer-of';
import { longestWait } from '../../core/requests/unanswered-after';
import { StoredPhotos } from '../../core/storage/stored-photos';
import type { DefectAttachment, PatrolPhoto } from '../patrol-records';

/** Sends the photos of check-ins and defects to the file storage, each with its thumbnail. */
@Service()
export class PhotoUpload {
  private readonly files = inject(FileService);
  private readonly photos = inject(StoredPhotos);

  /** Rejects when the storage didn't take it. Undefined for a photo that can't be read: it never will. */
  async upload(photo: PatrolPhoto): Promise<DefectAttachment['attachment'] | undefined> {
    const { displayName, size } = photo;
    const files = await this.filesOf(photo);
    if (!files) return undefined;
    const [s3Id, s3ThumbnailId] = await Promise.all([
      this.store(displayName, files[0]),
      this.store(`thumbnail-${displayName}`, files[1]),
    ]);
    return { s3Id, s3ThumbnailId, size, displayName };
  }

  private async filesOf(photo: PatrolPhoto): Promise<Blob[] | undefined> {
    const { displayName, filedata, thumbnailData } = photo;
    const urls = [await this.photos.read(filedata), await this.photos.read(thumbnailData)];
    try {
      return urls.map((url = '') => this.files.dataURLtoBlob(url, displayName, 'image/jpeg'));
    } catch (error) {
      console.error('Unreadable photo', displayName, error);
      return undefined;
    }
  }

  private async store(name: string, file: Blob): Promise<string> {
    const options = { background: true, patience: longestWait.change };
    const target = await answerOf(this.files.getUploadKey(name, options));
    if (!target) throw new Error('No address for the photo');
    await this.files.uploadFile(target.uploadUrl, file, longestWait.photo);
    return target.key;
  }
}
