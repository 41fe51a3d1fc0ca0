import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { WorkOrderNotice } from './work-order-notice';

/** Tells for which trades and buildings the user is notified of work orders, and leads to the choice. */
@Component({
  selector: 'app-work-order-banner',
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    <header>
      <span class="material-icons-outlined" aria-hidden="true">work_outline</span>
      <h2>{{ 'COMMUNICATION.WORK_ORDER_NOTIFICATION' | translate }}</h2>
      <button type="button" [attr.aria-label]="'STOCKTAKE.CLOSE' | translate" (click)="notice.show(false)">
        <span class="material-icons-outlined" aria-hidden="true">close</span>
      </button>
    </header>
    <p>
      <span class="tag">{{ 'COMMUNICATION.TRADES' | translate }}</span>
      {{ notice.tradeNames() }}
    </p>
    <p>
      <span class="tag">{{ 'COMMUNICATION.BUILDINGS' | translate }}</span>
      @if (notice.hasBuildings()) {
        @for (site of notice.sites(); track site.siteCode) {
          {{
            site.isWholeSite
              ? ('COMMUNICATION.ALL_SITE_BUILDING' | translate: { siteCode: site.siteCode })
              : site.buildingNames
          }}{{ $last ? '' : ', ' }}
        }
      } @else {
        {{ 'COMMUNICATION.NO_NOTIFICATION_SET_UP' | translate }}
      }
    </p>
    <app-custom-button
      btnClass="technical-icon-btn2"
      btnText="COMMUNICATION.WORK_ORDER_NOTIFICATION_SETTINGS"
      (btnClick)="openSettings()"
    />
  `,
  styleUrl: './work-order-banner.component.scss',
})
export class WorkOrderBannerComponent {
  private readonly router = inject(Router);
  protected readonly notice = inject(WorkOrderNotice);

  protected openSettings(): void {
    const page = ['/admin/settings/notificationSettings/workOrder'];
    void this.router.navigate(page, { queryParams: { isHomePage: true } });
  }
}
