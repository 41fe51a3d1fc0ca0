import { inject, Service } from '@angular/core';
import { CachedFiles } from './cached-files';
import { download } from './download';
import { Runtime } from './runtime';

/** Hands over to another app of the phone: its browser or store, its dialer, its settings, the one for a document. */
@Service()
export class OtherApps {
  private readonly runtime = inject(Runtime);
  private readonly files = inject(CachedFiles);

  /** On a phone the shell passes every address that isn't the app's own to the app that opens it. */
  openPage(url: string): void {
    window.open(url, '_blank', 'noopener');
  }

  dial(phoneNumber: string): void {
    window.open(`tel:${phoneNumber.replace(/[^\d+*#,;]/g, '')}`, '_self');
  }

  /** In the app that the phone has for its type; fails when there is none. A browser downloads it. */
  async openFile(file: File): Promise<void> {
    if (!this.runtime.native) return download(file);
    const { FileOpener } = await import('@capacitor-community/file-opener');
    await FileOpener.open({ filePath: await this.files.write(file), contentType: file.type });
  }

  /** The page where the user allows this app the camera and more. A browser has none that a page may open. */
  async openAppSettings(): Promise<void> {
    if (!this.runtime.native) return;
    const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
    await BarcodeScanner.openSettings();
  }
}
