import { inject, Service } from '@angular/core';
import { FileCache } from './file-cache';
import { Runtime } from './runtime';

const ALBUM = 'OVK';

/** The phone's own collection of pictures. A browser downloads the picture instead. */
@Service()
export class PhotoLibrary {
  private readonly native = inject(Runtime).native;
  private readonly files = inject(FileCache);

  /** Copies a picture of the file cache into the app's album; fails when the user refuses the access. */
  async save(path: string): Promise<void> {
    if (!this.native) return this.files.open(path, '');
    const { Media } = await import('@capacitor-community/media');
    const album = async () => (await Media.getAlbums()).albums.find(({ name }) => name === ALBUM)?.identifier;
    let albumIdentifier = await album();
    if (!albumIdentifier) {
      await Media.createAlbum({ name: ALBUM });
      albumIdentifier = await album();
    }
    await Media.savePhoto({ path, albumIdentifier });
  }
}
