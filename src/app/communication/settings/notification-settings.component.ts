import { Component, inject, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { OperationCodeDirective } from '../../core/permission/operation-code.directive';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { UserService } from '../../core/session/user.service';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
import { SettingsService } from './settings.service';

const LATE_PATROLS = 'OVK_OP:rPatrolNot';

/** What the user wants to be told. */
@Component({
  selector: 'app-notification-settings',
  imports: [IonContent, IonHeader, NavbarComponent, OperationCodeDirective, RouterLink, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar
        [leftContent]="backIcon"
        [title]="'SETTINGS.NOTIFICATION_SETTINGS' | translate"
        (onLeftClick)="back()"
      />
    </ion-header>
    <ion-content>
      <label class="card row" [operationCode]="latePatrols">
        <span class="material-icons-outlined patrol" aria-hidden="true">admin_panel_settings</span>
        <span class="text">{{ 'SETTINGS.LATE_PATROL_NOTIFICATION' | translate }}</span>
        <input
          #toggle
          type="checkbox"
          role="switch"
          [checked]="latePatrolNotification()"
          [disabled]="toggleDisabled()"
          (change)="togglePatrolNotification(toggle)"
        />
      </label>
      <a
        class="card row"
        operationCode="OVK_OP:rWO"
        routerLink="/admin/settings/notificationSettings/workOrder"
      >
        <span class="material-icons-outlined work-order" aria-hidden="true">work_outline</span>
        <span class="text">{{ 'SETTINGS.WORK_ORDER_NOTIFICATION' | translate }}</span>
        <span class="material-icons-outlined" aria-hidden="true">chevron_right</span>
      </a>
    </ion-content>
  `,
  styleUrl: './settings-card.scss',
  styles: `
    .patrol {
      color: var(--color-clay);
    }

    .work-order {
      color: var(--color-gold);
    }
  `,
})
export class NotificationSettingsComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly settingsService = inject(SettingsService);
  private readonly user = inject(UserService);
  private readonly wayBack = inject(WayBack);
  private readonly latest = new LatestRequest();

  protected readonly backIcon = NavbarIcon.Back;
  protected readonly latePatrols = LATE_PATROLS;
  protected readonly latePatrolNotification = signal(true);
  /** Until its position is known, and while a change is on its way. */
  protected readonly toggleDisabled = signal(true);

  constructor() {
    onVisit({
      address: '/admin/settings/notificationSettings',
      exact: true,
      enter: () => {
        if (this.user.hasPermission(LATE_PATROLS)) this.load();
      },
    });
  }

  protected back(): void {
    void this.wayBack.up();
  }

  protected async togglePatrolNotification(toggle: HTMLInputElement): Promise<void> {
    const isOn = toggle.checked;
    if (this.toggleDisabled()) {
      // A second tap, before the switch is disabled.
      toggle.checked = !isOn;
      return;
    }
    this.toggleDisabled.set(true);
    try {
      const change = this.settingsService.setLatePatrolNotification(this.userId, isOn);
      const answer = await answerOf(change);
      if (answer?.status === 'SUCCESS') this.latePatrolNotification.set(isOn);
      else if (answer) this.dialogs.showErrorInfo({ code: answer.status });
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
    // The binding doesn't notice a change that has come to nothing.
    toggle.checked = this.latePatrolNotification();
    this.toggleDisabled.set(false);
  }

  private get userId(): number | string {
    return this.user.currentUserInfo.userId;
  }

  private load(): void {
    this.toggleDisabled.set(true);
    this.latest.ask(this.settingsService.getLatePatrolNotification(this.userId)).subscribe({
      next: ([config]) => {
        if (config) this.latePatrolNotification.set(config.notificationStatus);
        this.toggleDisabled.set(false);
      },
      error: (failure: ApiError) => this.dialogs.showFailure(failure),
    });
  }
}
