import { inject, Service } from '@angular/core';
import { Runtime } from './runtime';

/** Hands over to another app of the phone: its browser or store, its dialer, its settings. */
@Service()
export class OtherApps {
  private readonly runtime = inject(Runtime);

  /** On a phone the shell passes every address that isn't the app's own to the app that opens it. */
  openPage(url: string): void {
    window.open(url, '_blank', 'noopener');
  }

  dial(phoneNumber: string): void {
    window.open(`tel:${phoneNumber.replace(/[^\d+*#,;]/g, '')}`, '_self');
  }

  /** The page where the user allows this app the camera and more. A browser has none that a page may open. */
  async openAppSettings(): Promise<void> {
    if (!this.runtime.native) return;
    const { BarcodeScanner } = await import('@capacitor-mlkit/barcode-scanning');
    await BarcodeScanner.openSettings();
  }
}
