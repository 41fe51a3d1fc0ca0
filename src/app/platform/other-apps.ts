import { Injectable } from '@angular/core';

/** Hands something over to another app: the phone's browser or store, or its dialer. */
@Injectable({ providedIn: 'root' })
export class OtherApps {
  /** On a phone the shell passes every address that isn't the app's own to the app that opens it. */
  openPage(url: string): void {
    window.open(url, '_blank', 'noopener');
  }

  dial(phoneNumber: string): void {
    window.open(`tel:${phoneNumber.replace(/[^\d+*#,;]/g, '')}`, '_self');
  }
}
