import { inject, Service } from '@angular/core';
import type { MediaResult } from '@capacitor/camera';
import { chooseFile, readAsDataUrl } from './file-input';
import { Runtime } from './runtime';

export interface Photo {
  readonly dataUrl: string;
  readonly name: string;
}

/** Where a photo comes from, each with a permission of its own. */
export type PhotoSource = 'camera' | 'photos';

/** The user doesn't let the app use the camera or the photo library. */
export class PhotoAccessRefused extends Error {}

const load = async () => ({ plugin: (await import('@capacitor/camera')).Camera });

/** Cancelled while taking or choosing; refused the camera or the library. */
const CANCELLED = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];
const REFUSED = ['OS-PLUG-CAMR-0003', 'OS-PLUG-CAMR-0005'];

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

  /** One photo, its quality from 0 to 100, or null when the user gives up. Fails with `PhotoAccessRefused`. */
  async getPhoto(source: PhotoSource, quality: number): Promise<Photo | null> {
    if (!this.native) {
      const file = await chooseFile(['image/*'], { fromCamera: source === 'camera' });
      return file && { dataUrl: await readAsDataUrl(file), name: file.name };
    }
    try {
      return await toPhoto(await this.capture(source, quality));
    } catch (error) {
      const code = (error as { code?: string }).code ?? '';
      if (CANCELLED.includes(code)) return null;
      throw REFUSED.includes(code) ? new PhotoAccessRefused() : error;
    }
  }

  private async capture(source: PhotoSource, quality: number): Promise<MediaResult> {
    const { plugin } = await load();
    if (source === 'camera') return plugin.takePhoto({ quality });
    return (await plugin.chooseFromGallery({ quality, limit: 1 })).results[0];
  }
}

async function toPhoto({ uri = '', webPath = '' }: MediaResult): Promise<Photo> {
  const file = await (await fetch(webPath)).blob();
  return { dataUrl: await readAsDataUrl(file), name: uri.slice(uri.lastIndexOf('/') + 1) };
}
