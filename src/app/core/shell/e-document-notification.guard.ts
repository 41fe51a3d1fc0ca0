import { inject, injectAsync, onIdle, Service } from '@angular/core';
import type { CanActivate, CanActivateChild } from '@angular/router';
import { OAuthService } from 'angular-oauth2-oidc';

/** Opens the e-document whose notification was tapped when the session had expired. It refuses nobody. */
@Service()
export class EDocumentNotificationGuard implements CanActivate, CanActivateChild {
  private readonly client = inject(OAuthService);
  /** The first page goes before. */
  private readonly spareTime = onIdle();
  private readonly documents = injectAsync(() =>
    import('../../communication/notified-e-document.service').then((m) => m.NotifiedEDocumentService),
  );

  canActivate(): true {
    void this.canOpenEDocumentDialog();
    return true;
  }

  canActivateChild(): true {
    return this.canActivate();
  }

  private async canOpenEDocumentDialog(): Promise<void> {
    if (!this.client.hasValidAccessToken()) return;
    await this.spareTime;
    const documents = await this.documents();
    await documents.openHeld();
  }
}
