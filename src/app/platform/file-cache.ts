import { inject, Service } from '@angular/core';
import { readAsDataUrl } from './file-input';
import { Runtime } from './runtime';

/** A name that can't lead out of the folder it is written to, still telling the user which file it is. */
export function safeFileName(name: string): string {
  const plain = name.replace(/[/\\:*?"<>|\u0000-\u001f]/g, '_').replace(/^\.+/, '');
  const extension = /\.\w{1,8}$/.exec(plain)?.[0] ?? '';
  return (
    plain
      .slice(0, plain.length - extension.length)
      .slice(0, 100)
      .trim()
      .concat(extension) || 'file'
  );
}

/** Opened documents on their way to another app. In a browser they are downloads. */
@Service()
export class FileCache {
  private readonly native = inject(Runtime).native;
  private readonly downloads = new Map<string, string>();

  /** Writes the file, in place of an older one of that name, and gives the path under which to open or save it. */
  async write(name: string, content: Blob): Promise<string> {
    const path = safeFileName(name);
    if (!this.native) {
      const url = URL.createObjectURL(content);
      this.downloads.set(url, path);
      return url;
    }
    const { Filesystem, Directory } = await import('@capacitor/filesystem');
    const data = (await readAsDataUrl(content)).replace(/^[^,]*,/, '');
    return (await Filesystem.writeFile({ path, data, directory: Directory.Cache })).uri;
  }

  /** Hands a written file to the app that shows its kind. */
  async open(path: string, mimeType: string): Promise<void> {
    if (!this.native) return this.download(path);
    const { FileOpener } = await import('@capacitor-community/file-opener');
    await FileOpener.open({ filePath: path, contentType: mimeType });
  }

  private download(path: string): void {
    const link = document.createElement('a');
    link.href = path;
    link.download = this.downloads.get(path) ?? '';
    link.click();
  }
}
