import { inject, Service } from '@angular/core';
import { readAsDataUrl } from './file-input';
import { Runtime } from './runtime';

/** A folder of their own, so that nothing else goes with them. */
const place = async () => {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  return { plugin: Filesystem, path: 'handed-over', directory: Directory.Cache };
};
const NOT_THERE = 'OS-PLUG-FILE-0008';

/** What phones and the apps behind them take as a name: no way out of its folder, and short enough in Chinese, too. */
function nameIn(path: string): string {
  const name = path
    .split(/[/\\]/)
    .at(-1)!
    .replace(/[\p{C}%#?*:"<>|]/gu, '')
    .trim()
    .replace(/^\.+/, '');
  const ending = /\.\w{1,8}$/.exec(name)?.[0] ?? '';
  return [...name.slice(0, name.length - ending.length)].slice(0, 60).join('').trim() + ending || 'file';
}

/** Copies of files, for the plugins and other apps of a phone, which can't read the app's memory. */
@Service()
export class CachedFiles {
  private readonly native = inject(Runtime).native;

  /** Answers the copy's address. It keeps its name, which the app that opens it shows, in a folder of its own. */
  async write(file: File): Promise<string> {
    const [, data] = (await readAsDataUrl(file)).split(',');
    const { plugin, path, directory } = await place();
    const copy = `${path}/${crypto.randomUUID()}/${nameIn(file.name)}`;
    const { uri } = await plugin.writeFile({ path: copy, data, directory, recursive: true });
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
