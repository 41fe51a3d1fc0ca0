import { inject, Service } from '@angular/core';
import { chooseFile } from './file-input';
import { Runtime } from './runtime';

export interface PickedDocument {
  readonly file: File;
  /** Where the phone keeps it, to open it again; absent when it came through the browser's file dialog. */
  readonly path?: string;
}

/** Picks a document from the phone. */
@Service()
export class DocumentPicker {
  private readonly runtime = inject(Runtime);

  /** One document of the given MIME types, or null when the user gives up. */
  async pick(types: string[]): Promise<PickedDocument | null> {
    // The file dialog of iOS mixes in the camera and the photo library; its document picker doesn't.
    if (this.runtime.system !== 'ios') {
      const file = await chooseFile(types);
      return file && { file };
    }
    const { FilePicker } = await import('@capawesome/capacitor-file-picker');
    const picked = await FilePicker.pickFiles({ types, limit: 1 }).catch((error: Error) => {
      if (/cancell?ed/.test(error.message)) return null;
      throw error;
    });
    if (!picked) return null;
    const [{ name, mimeType, path, webPath = '' }] = picked.files;
    const content = await (await fetch(webPath)).blob();
    return { file: new File([content], name, { type: mimeType }), path };
  }
}
