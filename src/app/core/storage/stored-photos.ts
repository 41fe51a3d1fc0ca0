import { inject, Service } from '@angular/core';
import { namedBlob } from '../files/named-blob';
import { CustomStorage } from './custom-storage';

/** Not one that expires. */
const PREFIX = 'photo:';

/** The key of a photo that must be found again before any record names it. */
export const photoKey = (id: string): string => PREFIX + id;

/**
 * Photos that wait to be sent, as data URLs, each under a key of its own: many in one record would fill the largest value
 * that the database takes, and be read and written with every change of it. A record names its photo by the key; one
 * stored by an earlier version holds the photo itself.
 */
@Service()
export class StoredPhotos {
  private readonly storage = inject(CustomStorage);

  /** Answers the key. To be called before the record is stored; rejects when there is no room. */
  async keep(photo: string, key = photoKey(crypto.randomUUID())): Promise<string> {
    await this.storage.keep(key, photo);
    return key;
  }

  /** Undefined once it has been removed. */
  async read(photo: string): Promise<string | undefined> {
    return isKey(photo) ? this.storage.get(photo) : photo;
  }

  /** The same as a file; rejects once it has been removed. */
  async fileOf(photo: string): Promise<Blob> {
    const data = await this.read(photo);
    if (!data) throw new Error('The photo is no longer on this device');
    return namedBlob(data, '', 'image/jpeg');
  }

  async remove(photo: string): Promise<void> {
    if (isKey(photo)) await this.storage.remove(photo);
  }
}

const isKey = (photo: string) => photo.startsWith(PREFIX);
