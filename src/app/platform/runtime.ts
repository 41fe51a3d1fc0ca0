import { Service } from '@angular/core';

export type PhoneSystem = 'android' | 'ios';

declare global {
  interface Window {
    /** Put there by the phone shell before the app's own scripts run; absent in a browser. */
    Capacitor?: { getPlatform?(): PhoneSystem | 'web'; convertFileSrc?(path: string): string };
  }
}

/** What the app runs on. A browser, WeChat's web view included, is 'web'. */
@Service()
export class Runtime {
  readonly system: PhoneSystem | 'web' = window.Capacitor?.getPlatform?.() ?? 'web';
  /** Installed on a phone, with its plugins at hand. */
  readonly native = this.system !== 'web';
}
