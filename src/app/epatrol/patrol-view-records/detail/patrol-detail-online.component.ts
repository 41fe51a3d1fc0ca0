import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents } from '../../../core/attachments/attachment-contents';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { Figure } from '../../../core/figure/figure';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import type { ApiError } from '../../../core/requests/api-error';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import { DefectCardComponent } from '../../../defect-report/card/defect-card.component';
import { DefectListSkeletonComponent } from '../../../defect-report/list/defect-list-skeleton.component';
import type { DefectListView } from '../../../defect-report/records/defect-records';
import { DefectReportService } from '../../../defect-report/defect-report.service';
import { DefectPages } from '../../../defect-report/list/defect-pages';
import { TquiTabModule } from '../../../kit/media/tab-group/tqui-tab.module';
import { StopRowsComponent } from '../../patrol-detail/stop-rows.component';
import { SummaryCardComponent } from '../../patrol-detail/summary-card.component';
import type { PatrolDetail } from '../patrol-history';
import { PatrolOverviewService } from '../patrol-overview.service';
import { stopRows, summarized } from './recorded-patrol';

const REPORT_DETAIL = '/admin/defectReport/features/report-detail';

/** One patrol as the server knows it. */
@Component({
  selector: 'app-patrol-detail-online',
  imports: [
    CardListComponent,
    DefectCardComponent,
    DefectListSkeletonComponent,
    ErrorPageComponent,
    IonContent,
    IonHeader,
    NavbarComponent,
    StopRowsComponent,
    SummaryCardComponent,
    TquiTabModule,
    TranslatePipe,
  ],
  providers: [AttachmentContents],
  templateUrl: './patrol-detail-online.component.html',
  styleUrls: ['../../patrol-detail/patrol-detail.component.scss', './patrol-detail-online.component.scss'],
})
export class PatrolDetailOnlineComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly patrols = inject(PatrolOverviewService);
  private readonly wayBack = inject(WayBack);
  private readonly router = inject(Router);
  private readonly cardList = viewChild(CardListComponent);

  protected readonly closeIcon = NavbarIcon.Close;
  protected readonly selectedIndex = signal(0);
  protected readonly detail = new Figure<PatrolDetail>();
  protected readonly patrol = computed(() => {
    const detail = this.detail.value();
    return (
      detail && { summary: summarized(detail), rows: stopRows(detail), isRunning: detail.status === 'IP' }
    );
  });

  protected readonly defects = new DefectPages(inject(DefectReportService));

  private patrolId = '';

  constructor() {
    onVisit({
      address: '/admin/patrolRecordView/patrolDetailOnline',
      enter: () => this.enter(),
    });
  }

  private enter(): void {
    const address = this.router.parseUrl(this.router.url).queryParamMap;
    this.patrolId = address.get('patrolId') ?? '';
    // From one of its defects.
    if (address.has('id')) this.selectedIndex.set(1);
    this.detail.load(this.patrols.patrolDetail(this.patrolId));
    this.loadDefects();
  }

  protected loadDefects(): void {
    this.defects.clear();
    void this.defects.load(this.defectQuery());
  }

  protected async refreshDefects({ target }: Event): Promise<void> {
    try {
      await this.defects.load(this.defectQuery(), target as HTMLIonRefresherElement);
      this.cardList()?.reset();
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
  }

  protected openDefect({ id }: DefectListView): void {
    void this.router.navigate([REPORT_DETAIL], { queryParams: { id } });
  }

  protected back(): void {
    void this.wayBack.go();
  }

  private defectQuery() {
    return { order: 'desc', sortBy: 'reportTime', patrolIds: this.patrolId };
  }
}
