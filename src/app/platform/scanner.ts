import { inject, Service } from '@angular/core';
import type { BarcodesScannedEvent } from '@capacitor-mlkit/barcode-scanning';
import { map, type Observable, Subject, take, takeUntil } from 'rxjs';
import { pluginEvent } from './plugin-event';
import { Runtime } from './runtime';

const load = async () => ({ plugin: (await import('@capacitor-mlkit/barcode-scanning')).BarcodeScanner });

type StopCamera = () => Promise<void>;

/**
 * Reads barcodes and QR codes with the camera, whose picture lies behind the page: whoever shows it makes the page
 * transparent. The browser's form does the same with a video element.
 */
@Service()
export class Scanner {
  private readonly native = inject(Runtime).native;
  private readonly asked = new Subject<void>();
  private readonly codes: Observable<string>;
  private readonly browserCodes = new Subject<string>();
  private wanted = false;
  private stop?: StopCamera;
  private turn = Promise.resolve();

  constructor() {
    this.codes = this.native
      ? pluginEvent<BarcodesScannedEvent>(load, 'barcodesScanned').pipe(
          map(({ barcodes: [code] }) => code.rawValue ?? code.displayValue),
        )
      : this.browserCodes;
  }

  /** Whether the app may use the camera; asks the user when that hasn't been decided. */
  async authorise(): Promise<boolean> {
    const { plugin } = await load();
    const { camera } = await plugin.checkPermissions();
    const decided = camera === 'granted' || camera === 'denied';
    return (decided ? camera : (await plugin.requestPermissions()).camera) === 'granted';
  }

  /** The next code that comes before the camera. Who asked last gets it; an earlier question ends without an answer. */
  scan(): Observable<string> {
    this.asked.next();
    return this.codes.pipe(take(1), takeUntil(this.asked));
  }

  show(): Promise<void> {
    this.wanted = true;
    return this.settle();
  }

  /** Also lets go of the camera. */
  hide(): Promise<void> {
    this.wanted = false;
    return this.settle();
  }

  /** Starting and stopping take their time and may be asked for in any order; they happen one after another. */
  private settle(): Promise<void> {
    this.turn = this.turn
      .catch(() => undefined)
      .then(async () => {
        if (this.wanted) this.stop ??= await this.start();
        else await this.stop?.().finally(() => (this.stop = undefined));
      });
    return this.turn;
  }

  private async start(): Promise<StopCamera> {
    if (!this.native) {
      const { startBrowserCamera } = await import('./browser-scanner');
      return startBrowserCamera((code) => this.browserCodes.next(code));
    }
    const { plugin } = await load();
    await plugin.startScan();
    return () => plugin.stopScan();
  }
}
