import { Component, computed, inject, signal, viewChildren } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { answerOf } from '../../../core/requests/answer-of';
import type { ApiError } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { setLocalItem } from '../../../core/settings/local-item';
import { WayBack } from '../../../core/pages/way-back';
import { TquiSnackbarAboveDirective } from '../../../kit/core/snackbar/tqui-snackbar-above.directive';
import { WorkOrderNotificationService } from '../../work-order-notification.service';
import { type NotificationCardData, tickedRows, updateOf } from './notification-card';
import { NotificationCardComponent } from './notification-card.component';
import { NotificationChoices } from './notification-choices';

/** Of which new work orders the user is told: by trade, for those who lead others, and by building. */
@Component({
  selector: 'app-work-order-notification',
  imports: [
    CustomButtonComponent,
    ErrorPageComponent,
    IonContent,
    IonHeader,
    NavbarComponent,
    NotificationCardComponent,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  providers: [NotificationChoices],
  templateUrl: './work-order-notification.component.html',
  styleUrl: './work-order-notification.component.scss',
})
export class WorkOrderNotificationComponent {
  private readonly choices = inject(NotificationChoices);
  private readonly dialogs = inject(CustomDialogService);
  private readonly requests = inject(WorkOrderNotificationService);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly latest = new LatestRequest();
  private readonly cards = viewChildren(NotificationCardComponent);
  /** Of who doesn't choose among trades. */
  private readonly ownTrade = signal<string | undefined>(undefined);
  private isChange = false;

  protected readonly backIcon = NavbarIcon.Back;
  protected readonly isMgr = this.choices.isMgr;
  protected readonly isHomePage = signal(false);
  /** The buildings come last. */
  protected readonly datas = signal<readonly NotificationCardData[]>([]);
  protected readonly failure = this.latest.failure;
  protected readonly isSubmit = signal(false);
  /** Whoever is told of no trade is told of nothing. */
  protected readonly canSave = computed(
    () => this.datas().length > 0 && (this.isMgr || !!this.ownTrade()) && !this.isSubmit(),
  );

  constructor() {
    onVisit({
      address: '/admin/settings/notificationSettings/workOrder',
      enter: () => {
        const { isHomePage } = this.router.parseUrl(this.router.url).queryParams;
        this.isHomePage.set(isHomePage === 'true');
        // Whoever has looked at a notification goes on choosing.
        if (!this.wayBack.isUnderWay || !this.isChange) this.setData();
      },
      leave: () => {
        this.latest.drop();
        this.isSubmit.set(false);
      },
    });
  }

  protected setData(): void {
    this.isChange = false;
    this.datas.set([]);
    this.latest.ask(this.choices.load()).subscribe({
      next: ({ cards, ownTrade }) => {
        this.datas.set(cards);
        this.ownTrade.set(ownTrade);
      },
      error: (failure: unknown) => console.error('No notification settings', failure),
    });
  }

  protected onDataChange(card: NotificationCardData, index: number): void {
    this.isChange = true;
    this.datas.update((cards) => cards.with(index, card));
  }

  protected goBack(): void {
    if (!this.isChange) return this.onLeave();
    this.dialogs.ask({
      content: { text: 'SETTINGS.CONFIRM_TO_LEAVE_EDIT' },
      primaryBtn: { text: 'COMMON.LEAVE', class: 'bg-orange', onClick: () => this.onLeave() },
    });
  }

  protected async onSave(): Promise<void> {
    // A second tap may come before the button is disabled.
    if (!this.canSave()) return;
    // All of them: each shows what it lacks.
    const errors = this.cards().map((card) => card.checkError());
    if (errors.includes(true)) return;
    this.isSubmit.set(true);
    try {
      const request = this.requests.updateUserWorkOrderNotificationConfig(this.update());
      const isSaved = (await answerOf(request)) !== undefined;
      if (isSaved) setLocalItem('showWorkOrderBanner', true);
      // The user may have left by themselves meanwhile.
      if (isSaved && this.isSubmit()) this.onLeave();
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
    this.isSubmit.set(false);
  }

  private update() {
    const [trades, buildings = trades] = this.datas();
    const tradeCodes = this.isMgr
      ? trades.datas.flatMap(tickedRows).map(({ value }) => String(value))
      : [this.ownTrade()!];
    return updateOf(tradeCodes, buildings);
  }

  private onLeave(): void {
    void this.wayBack.up(this.isHomePage() ? '/admin/communication' : undefined);
  }
}
