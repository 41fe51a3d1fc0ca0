import { inject, Service } from '@angular/core';
import type { MediaResult } from '@capacitor/camera';
import { chooseFile } from './file-input';
import { Runtime } from './runtime';

/** Where a photo comes from, each with a permission of its own. */
export type PhotoSource = 'camera' | 'photos';

const load = async () => ({ plugin: (await import('@capacitor/camera')).Camera });

/** The plugin's errors when the user gives up taking or choosing. */
const CANCELLED = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];

/** Takes photos and picks them from the phone's library; in a browser through its own file dialog. */
@Service()
export class Camera {
  private readonly native = inject(Runtime).native;

  /** Never asks the user; 'prompt' means that the next use will. */
  async permission(source: PhotoSource): Promise<'granted' | 'denied' | 'prompt'> {
    if (!this.native) return 'prompt';
    const { plugin } = await load();
    const state = (await plugin.checkPermissions())[source];
    if (state === 'limited') return 'granted';
    return state === 'prompt-with-rationale' ? 'prompt' : state;
  }

  /** One photo, its quality from 0 to 100; none when the user gives up. Fails when access is refused. */
  async getPhoto(source: PhotoSource, quality: number): Promise<File | undefined> {
    if (!this.native) {
      const photo = await chooseFile('image/*', { fromCamera: source === 'camera' });
      return photo && named(photo, `${crypto.randomUUID()}.${photo.type.split('/')[1]}`);
    }
    try {
      const { webPath = '' } = await this.capture(source, quality);
      return named(await (await fetch(webPath)).blob(), webPath.split('/').at(-1)!);
    } catch (error) {
      if (CANCELLED.includes((error as { code?: string }).code ?? '')) return undefined;
      throw error;
    }
  }

  private async capture(source: PhotoSource, quality: number): Promise<MediaResult> {
    const { plugin } = await load();
    if (source === 'camera') return plugin.takePhoto({ quality });
    return (await plugin.chooseFromGallery({ quality, limit: 1 })).results[0];
  }
}

const named = (photo: Blob, name: string) => new File([photo], name, { type: photo.type });
