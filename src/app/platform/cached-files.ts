import { inject, Service } from '@angular/core';
import { readAsDataUrl } from './file-input';
import { Runtime } from './runtime';

/** A folder of their own, so that nothing else goes with them. */
const place = async () => {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  return { plugin: Filesystem, path: 'handed-over', directory: Directory.Cache };
};
const NOT_THERE = 'OS-PLUG-FILE-0008';

/** Copies of files, for the plugins and other apps of a phone, which can't read the app's memory. */
@Service()
export class CachedFiles {
  private readonly native = inject(Runtime).native;

  /** Answers the copy's address. Nothing of its name but the ending comes from outside. */
  async write(file: File): Promise<string> {
    const [, data] = (await readAsDataUrl(file)).split(',');
    const { plugin, path, directory } = await place();
    const name = crypto.randomUUID() + (/\.\w+$/.exec(file.name)?.[0] ?? '');
    const { uri } = await plugin.writeFile({ path: `${path}/${name}`, data, directory, recursive: true });
    return uri;
  }

  async clear(): Promise<void> {
    if (!this.native) return;
    const { plugin, path, directory } = await place();
    await plugin.rmdir({ path, directory, recursive: true }).catch((error: { code?: string }) => {
      if (error.code !== NOT_THERE) throw error;
    });
  }
}
