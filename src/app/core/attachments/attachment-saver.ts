import { inject, Service } from '@angular/core';
import { OtherApps } from '../../platform/other-apps';
import { PhotoAlbum } from '../../platform/photo-album';
import { getMimeType } from '../files/file-type';
import { type Attachment, kindOf } from './attachment';

/** "refused" is the access to the phone's photos. */
export type SaveResult = 'saved' | 'refused' | 'failed';

/** Takes an attachment out of the app: a picture to the phone's photo album, another file to an app that opens it. */
@Service()
export class AttachmentSaver {
  private readonly album = inject(PhotoAlbum);
  private readonly otherApps = inject(OtherApps);

  async save(attachment: Attachment, bytes: Promise<Blob>): Promise<SaveResult> {
    const { filename } = attachment;
    try {
      if (kindOf(attachment) === 'image') {
        // A photo that was taken in the app has a name without an ending.
        const name = filename.includes('.') ? filename : `${filename}.jpg`;
        return (await this.album.save(fileOf(await bytes, name), 'OVK')) ? 'saved' : 'refused';
      }
      await this.otherApps.openFile(fileOf(await bytes, filename));
      return 'saved';
    } catch (error) {
      console.error('An attachment could not be saved', error);
      return 'failed';
    }
  }
}

const fileOf = (bytes: Blob, name: string) =>
  new File([bytes], name, { type: getMimeType(name.split('.').at(-1)!) });
