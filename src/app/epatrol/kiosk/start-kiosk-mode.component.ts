import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { LatestRequest } from '../../core/requests/latest-request';
import { NavbarIcon } from '../../core/settings/enumerations';
import { EpatrolService } from '../epatrol.service';
import { KioskPages } from './kiosk-pages.service';
import type { KioskPasswordSite } from './kiosk-session';

/** Offers the sites whose guards can share this device. */
@Component({
  selector: 'app-start-kiosk-mode',
  imports: [ErrorPageComponent, IonContent, IonHeader, NavbarComponent, TranslatePipe],
  templateUrl: './start-kiosk-mode.component.html',
  styleUrl: './start-kiosk-mode.component.scss',
})
export class StartKioskModeComponent {
  private readonly patrols = inject(EpatrolService);
  private readonly router = inject(Router);
  protected readonly pages = inject(KioskPages);
  private readonly request = new LatestRequest();

  protected readonly sites = signal<readonly KioskPasswordSite[] | undefined>(undefined);
  protected readonly failure = this.request.failure;
  private readonly isStarting = signal(false);
  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    onVisit({
      address: '/admin/startPatrol/startKioskMode',
      enter: () => this.load(),
      leave: () => this.request.drop(),
    });
  }

  protected load(): void {
    this.request
      .ask(this.patrols.passwordSiteGet())
      .subscribe({ next: ({ data }) => this.sites.set(data), error: () => undefined });
  }

  /** A site with a password takes the device at once; another one is given a password first. */
  protected async siteItemClick({ id, name, code }: KioskPasswordSite): Promise<void> {
    if (this.isStarting()) return;
    this.isStarting.set(true);
    const exists = await this.pages.ask(this.patrols.siteExist(code));
    if (exists?.data) {
      const site = { siteCode: code, siteId: id, siteName: name };
      if ((await this.pages.ask(this.patrols.passwordAddUser(site))) !== undefined) await this.pages.start();
    } else if (exists) {
      await this.router.navigate(['/admin/startPatrol/setKioskModePassword'], {
        queryParams: { code, siteId: id, siteName: name },
        skipLocationChange: true,
      });
    }
    this.isStarting.set(false);
  }
}
