import { inject, Service } from '@angular/core';
import { FileService } from '../../core/files/file.service';
import { answerOf } from '../../core/requests/answer-of';
import { StoredPhotos } from '../../core/storage/stored-photos';
import type { DefectAttachment, PatrolPhoto } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { fileNamesOf } from './patrol-photos';

/**
 * Milliseconds for a file at the weakest signal, which carries a kilobyte a second. A connection that has died without a
 * word holds up the other photos for no longer.
 */
const patienceFor = (file: Blob) => 60_000 + file.size;

export type SentPhoto = DefectAttachment['attachment'];

/**
 * Sends the photos of check-ins and defects to the file storage, each with its thumbnail. Where the signal comes for
 * seconds only, each run goes on where the last one had to stop: what the storage has is noted and not sent again.
 */
@Service()
export class PhotoUpload {
  private readonly files = inject(FileService);
  private readonly photos = inject(StoredPhotos);
  private readonly store = inject(PatrolStore);

  /** Rejects when the storage didn't take it. Undefined for a photo that can't be read: it never will. */
  async upload(photo: PatrolPhoto): Promise<SentPhoto | undefined> {
    const { displayName, size } = photo;
    const names = fileNamesOf(displayName);
    const sent = new Map((await this.store.list('sentFiles')).map(({ name, key }) => [name, key]));
    const files = names.every((name) => sent.has(name)) ? [] : await this.filesOf(photo);
    if (!files) return undefined;
    const [s3Id, s3ThumbnailId] = await Promise.all(
      names.map((name, index) => sent.get(name) ?? this.send(name, files[index])),
    );
    return { s3Id, s3ThumbnailId, size, displayName };
  }

  /** Has them sent anew: the server has refused their record, maybe because its storage has lost them. */
  async sendAgain(photos: readonly SentPhoto[]): Promise<void> {
    if (!photos.length) return;
    const names = new Set(photos.flatMap(({ displayName }) => fileNamesOf(displayName)));
    await this.store.change('sentFiles', (files) => files.filter(({ name }) => !names.has(name)));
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

  private async send(name: string, file: Blob): Promise<string> {
    const target = await answerOf(this.files.getUploadKey(name, { background: true }));
    if (!target) throw new Error('No address for the photo');
    const { key, uploadUrl } = target;
    await this.files.uploadFile(uploadUrl, file, patienceFor(file));
    await this.store
      .change('sentFiles', (files) => [...files, { name, key }])
      .catch((error: unknown) => console.error('A photo that was sent could not be noted', error));
    return key;
  }
}
