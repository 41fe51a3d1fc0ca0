import { inject, Service } from '@angular/core';
import { chooseFile } from './file-input';
import { Runtime } from './runtime';

const load = async () => ({ plugin: (await import('@capawesome/capacitor-file-picker')).FilePicker });

const CANCELLED = 'pickFiles canceled.';

/** Picks one file. On iPhones the files app does; a file input would offer the photo library first. */
@Service()
export class DocumentPicker {
  private readonly runtime = inject(Runtime);

  /** `accept` names MIME types as a file input does. Undefined when the user gives up. */
  async choose(accept: string): Promise<File | undefined> {
    if (this.runtime.system !== 'ios') return chooseFile(accept);
    const { plugin } = await load();
    try {
      const [file] = (await plugin.pickFiles({ types: accept.split(','), limit: 1 })).files;
      const bytes = await fetch(window.Capacitor!.convertFileSrc!(file.path!));
      return new File([await bytes.blob()], file.name, { type: file.mimeType });
    } catch (error) {
      if ((error as Error).message === CANCELLED) return undefined;
      throw error;
    }
  }
}
