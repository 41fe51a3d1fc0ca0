import { inject, Service } from '@angular/core';
import { CachedFiles } from './cached-files';
import { download } from './download';
import { Runtime } from './runtime';

const load = async () => ({ plugin: (await import('@capacitor-community/media')).Media });

/** The phone's photo library. A browser downloads the picture instead. */
@Service()
export class PhotoAlbum {
  private readonly native = inject(Runtime).native;
  private readonly files = inject(CachedFiles);

  /** Saves a picture into the album of this name. False when the user refuses access. */
  async save(picture: File, album: string): Promise<boolean> {
    if (!this.native) {
      download(picture);
      return true;
    }
    try {
      const { plugin } = await load();
      const find = async () =>
        (await plugin.getAlbums()).albums.find(({ name }) => name === album)?.identifier;
      let albumIdentifier = await find();
      if (!albumIdentifier) {
        // An iPhone that opens only chosen photos to the app keeps albums from it; the picture needs none there.
        await plugin.createAlbum({ name: album }).catch((error: unknown) => console.error(error));
        albumIdentifier = await find();
      }
      await plugin.savePhoto({ path: await this.files.write(picture), albumIdentifier });
      return true;
    } catch (error) {
      if ((error as { code?: string }).code === 'accessDenied') return false;
      throw error;
    }
  }
}
