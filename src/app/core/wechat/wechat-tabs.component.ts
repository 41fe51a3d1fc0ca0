import { Component, computed, injectAsync, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { from, switchMap } from 'rxjs';
import { closeOtherPages } from '../pages/close-other-pages';
import { OpeningComponent } from '../pieces/opening.component';
import { type Tab, TabBarComponent } from '../tab-bar/tab-bar.component';

/** The frame of the app inside WeChat, which has no side menu. */
@Component({
  selector: 'app-wechat-tabs',
  imports: [IonTabs, OpeningComponent, TabBarComponent],
  template: `
    <ion-tabs (ionTabsDidChange)="selected.set($event.tab)">
      <app-tab-bar [tabs]="tabs()" [selected]="selected()" (chosen)="open($event)" />
    </ion-tabs>
    <app-opening />
  `,
  styles: `
    // Of what stands here, only the bar reaches the lower edge of the screen.
    ion-tabs {
      --safe-bottom: 0px;
    }

    app-tab-bar {
      --safe-bottom: env(safe-area-inset-bottom, 0px);
    }
  `,
})
export class WechatTabsComponent {
  private readonly outlet = viewChild.required(IonTabs);
  private readonly notifications = injectAsync(() =>
    import('../../communication/notifications.service').then((m) => m.NotificationsService),
  );

  protected readonly selected = signal<string | undefined>(undefined);
  protected readonly hadUnRead = signal(false);
  protected readonly tabs = computed<readonly Tab[]>(() => [
    { name: 'home', icon: 'home', label: 'SHELL.HOME' },
    {
      name: 'notification',
      icon: 'notifications',
      label: 'NOTIFICATIONS.NOTIFICATIONS',
      dot: this.hadUnRead(),
    },
    { name: 'menu', icon: 'menu', label: 'SHELL.MENU' },
  ]);

  constructor() {
    closeOtherPages();
    from(this.notifications())
      .pipe(
        switchMap(({ hadUnRead }) => hadUnRead),
        takeUntilDestroyed(),
      )
      .subscribe((had) => this.hadUnRead.set(had));
  }

  protected open(tab: string): void {
    void this.outlet().select(tab);
  }
}
