import { inject, injectAsync, Service } from '@angular/core';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Runtime } from '../../platform/runtime';
import { closeMenu } from '../pages/move-menu';
import { HttpOauth } from '../requests/http-oauth';
import type { DeviceInfo } from '../session/device-info';
import { SessionTokens } from '../session/session-tokens';
import { isSignedOutPage, keepTarget } from '../session/sign-in-target';
import { UserState } from '../session/user-state';
import { getLocalRecord } from '../settings/local-item';
import { eDocumentOf, pageOf, type PushPayload } from './push-payload';

/** An account that the stores' reviewers use; it is never asked for notifications. */
const REVIEWER = 'BrellinAppTestUser';

/** Registers the phone for notifications and opens what a tapped one is about. */
@Service()
export class PushNotificationService {
  private readonly runtime = inject(Runtime);
  private readonly router = inject(Router);
  private readonly http = inject(HttpOauth);
  private readonly tokens = inject(SessionTokens);
  private readonly menus = inject(MenuController);
  private readonly channel = injectAsync(() => import('./push-channel').then((m) => m.PushChannel));
  private readonly eDocuments = injectAsync(() =>
    import('../../communication/notified-e-document.service').then((m) => m.NotifiedEDocumentService),
  );

  /** A tap's navigation is on its way; whoever decides on it clears this. */
  isPushNotificationRoute = false;
  /** The last page that a tap has opened. */
  private opened?: string;

  constructor() {
    // The page may open before the server has said that the session is over: the next sign-in leads back to it.
    inject(UserState).forgotten.subscribe(() => {
      if (this.opened === this.router.url) keepTarget(this.opened);
    });
  }

  /** For the whole run. What is tapped while the app starts waits for the first page. */
  async hearTaps(firstPage: Promise<unknown>): Promise<void> {
    const channel = await this.channel();
    await channel.hearTaps((payload) => void firstPage.then(() => this.goDetail(payload)));
  }

  /** Runs after each sign-in. */
  async initPush(): Promise<void> {
    const user = getLocalRecord<{ displayName?: string }>('userInfo');
    if (!this.runtime.native || user?.displayName === REVIEWER) return;
    const channel = await this.channel();
    await channel.open((device) => this.postDeviceInfo(device).subscribe({ error: () => undefined }));
  }

  postDeviceInfo(device: DeviceInfo): Observable<unknown> {
    return this.http.post(`${environment.OVK_URL}param/device/syncDevice`, device);
  }

  async goDetail(payload: PushPayload): Promise<void> {
    const type = eDocumentOf(payload);
    this.isPushNotificationRoute = !type;
    if (type) return (await this.eDocuments()).open({ type, targetId: payload.targetId });
    const page = pageOf(payload);
    if (!page) return;
    await closeMenu(this.menus);
    const { path, queryParams } = page;
    if (isSignedOutPage(this.router.url) && !this.tokens.accepted()) {
      // Under way, it would get in the way of somebody who goes on with their sign-in, or they in its.
      this.isPushNotificationRoute = false;
      keepTarget(this.router.createUrlTree([path], { queryParams }).toString());
    } else if (await this.router.navigate([path], { queryParams })) {
      this.opened = this.router.url;
    }
  }
}
