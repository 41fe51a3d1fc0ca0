import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { isExternalAddress } from '../../core/session/start-address';
import { WayBack } from '../../core/pages/way-back';
import { textOf } from '../records/defect-kind';
import { ReportBarComponent } from '../report-defect/report-bar.component';
import { defectPage } from '../report-pages';

/** Tells the number of the new report, which stands in the address. */
@Component({
  selector: 'app-report-success',
  imports: [CustomButtonComponent, IonHeader, ReportBarComponent, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-report-bar [isNearMiss]="isNearMiss()" (leave)="wayBack.up()" />
    </ion-header>
    <main>
      <img src="assets/icon/defect-report/success.svg" alt="" />
      <h2>{{ texts().title | translate }}</h2>
      <p>
        {{ texts().label | translate }} <strong>{{ query()?.get('defectNo') }}</strong>
      </p>
      @if (!isExternal) {
        <app-custom-button btnClass="contained-btn" [btnText]="texts().view" (btnClick)="view()" />
      }
      <app-custom-button btnClass="outlined-btn" [btnText]="texts().another" (btnClick)="reportAnother()" />
    </main>
  `,
  styles: `
    :host {
      background: var(--color-ground);
    }

    main {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--space-3);
      align-items: center;
      overflow: auto;
      padding: var(--space-10) var(--space-6);
      text-align: center;
    }

    img {
      width: 160px;
      max-width: 50%;
    }

    h2 {
      font-size: var(--text-xl);
      font-weight: 600;
    }

    p {
      margin-bottom: var(--space-4);
    }

    app-custom-button {
      --app-button-height: 44px;

      width: min(100%, 320px);
    }
  `,
  host: { class: 'ion-page' },
})
export class ReportSuccessComponent {
  private readonly router = inject(Router);

  protected readonly query = toSignal(inject(ActivatedRoute).queryParamMap);
  protected readonly isNearMiss = computed(() => this.query()?.get('type') !== 'general');
  protected readonly texts = computed(() => {
    const of = (key: string) => textOf(this.isNearMiss(), key);
    return {
      title: of('DEFECT_REPORT.DEFECT_REPORTED_SUCCESSFULLY'),
      label: of('DEFECT_REPORT.DEFECT_REPORT_ID'),
      view: of('DEFECT_REPORT.VIEW_DEFECT_REOPRT_DETAILS'),
      another: of('DEFECT_REPORT.REPORT_ANOTHER'),
    };
  });
  protected readonly isExternal = isExternalAddress();
  protected readonly wayBack = inject(WayBack);

  protected view(): void {
    const queryParams = { id: this.query()?.get('id') };
    void this.router.navigate([defectPage('report-detail')], { queryParams });
  }

  protected reportAnother(): void {
    void this.router.navigate([defectPage('report-defect')], { queryParamsHandling: 'preserve' });
  }
}
