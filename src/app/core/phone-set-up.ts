import { inject, Service } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { AppLifecycle } from '../platform/app-lifecycle';
import { Background } from '../platform/background';
import { CachedFiles } from '../platform/cached-files';
import { Device } from '../platform/device';
import { Keyboard } from '../platform/keyboard';
import { OrientationLock } from '../platform/orientation-lock';
import { Runtime } from '../platform/runtime';
import { BackPresses } from './pages/back-presses';
import { InitDataService } from './pages/init-data.service';
import { setLocalItem } from './settings/local-item';

/** What the app arranges with the phone once, when it has come up. */
@Service()
export class PhoneSetUp {
  private readonly runtime = inject(Runtime);
  private readonly toolkit = inject(Platform);
  private readonly back = inject(BackPresses);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly background = inject(Background);
  private readonly files = inject(CachedFiles);
  private readonly initData = inject(InitDataService);
  private readonly device = inject(Device);
  private readonly keyboard = inject(Keyboard);
  private readonly orientation = inject(OrientationLock);

  start(): void {
    if (!this.runtime.native) return;
    this.attempt(this.orientation.lock('portrait'), this.keepDeviceId(), ...this.systemSteps());
    // What a user has handed to other apps must not wait there for the next one.
    this.attempt(this.files.clear());
    this.initData.userLeft.subscribe(() => this.attempt(this.files.clear()));
  }

  /** A phone that refuses one of them can still be worked with. */
  private attempt(...steps: Promise<void>[]): void {
    for (const step of steps) step.catch((error: unknown) => console.error(error));
  }

  private async keepDeviceId(): Promise<void> {
    setLocalItem('uuid', await this.device.id());
  }

  private systemSteps(): Promise<void>[] {
    if (this.runtime.system === 'ios') return [this.keyboard.coverPage(), this.background.wakeRegularly()];
    // Android tells the toolkit of the button only while the app listens itself
    this.lifecycle.backButton.subscribe();
    this.toolkit.backButton.subscribeWithPriority(1, () => this.back.press(() => this.lifecycle.minimise()));
    return [this.background.keepRunning({ title: 'OVK running', text: 'run for background task' })];
  }
}
