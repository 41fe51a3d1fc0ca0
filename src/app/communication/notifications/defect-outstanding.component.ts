import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import type { Query } from '../../core/requests/api';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { type Gesture, PagedList } from '../../core/requests/paged-list';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
import { DefectCardComponent } from '../../defect-report/card/defect-card.component';
import { DefectListSkeletonComponent } from '../../defect-report/list/defect-list-skeleton.component';
import type { DefectListView } from '../../defect-report/records/defect-records';
import { DefectReportService } from '../../defect-report/defect-report.service';
import { Network } from '../../platform/network';

const ADDRESS = '/admin/notifications/outstanding';

/** The reports of a site that have waited too long, as the notification about them says. */
@Component({
  selector: 'app-defect-outstanding',
  imports: [
    CardListComponent,
    DefectCardComponent,
    DefectListSkeletonComponent,
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    TranslatePipe,
  ],
  providers: [AttachmentContents],
  templateUrl: './defect-outstanding.component.html',
  styleUrl: './defect-outstanding.component.scss',
})
export class DefectOutstandingComponent {
  private readonly defectService = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly wayBack = inject(WayBack);
  private readonly network = inject(Network);
  private readonly router = inject(Router);

  /** The server sends them all at once. */
  private readonly list = new PagedList<DefectListView, Query>(
    (query) =>
      this.network.online()
        ? this.defectService.getOutstandingDefects(query).pipe(map((content) => ({ content })))
        : noConnection,
    ({ id }) => id,
  );
  private readonly sites = new LatestRequest();
  private params: Query = {};

  protected readonly defectListData = this.list.rows;
  protected readonly isLoading = this.list.isLoading;
  protected readonly failure = this.list.failure;
  protected readonly site = signal('');
  protected readonly backIcon = NavbarIcon.Back;

  constructor() {
    onVisit({ address: ADDRESS, enter: () => this.initData() });
  }

  private initData(): void {
    const query = this.router.parseUrl(this.router.url).queryParamMap;
    const siteCode = query.get('siteCode');
    const params = {
      siteCode,
      unit: query.get('unit'),
      value: Number(query.get('value')),
      urgent: query.get('isUrgentDefect'),
    };
    const isSame = JSON.stringify(params) === JSON.stringify(this.params);
    this.params = params;
    // Back from a report the user finds their place.
    if (this.wayBack.isUnderWay && isSame) return this.getDefectList();
    // What is shown may be another site's.
    this.list.clear();
    this.site.set('');
    if (!siteCode) return this.sites.drop();
    this.initSite(siteCode);
    this.getDefectList();
  }

  private initSite(siteCode: string): void {
    const query = { moduleType: 'DEFECT', activeBuilding: true, activeSite: true };
    this.sites.ask(this.defectService.getAllSites(query)).subscribe({
      next: (sites) => this.site.set(sites.find(({ code }) => code === siteCode)?.name ?? ''),
      error: (failure: unknown) => console.error('The site has no name', failure),
    });
  }

  protected getDefectList(pull?: Gesture): void {
    this.list.load(this.params, pull).catch((failure: ApiError) => {
      if (this.defectListData().length) this.dialogs.showFailure(failure);
    });
  }

  protected refresh({ target }: Event): void {
    this.getDefectList(target as unknown as Gesture);
  }

  protected toDetail({ id }: DefectListView): void {
    void this.router.navigate(['/admin/defectReport/features/report-detail'], { queryParams: { id } });
  }

  protected back(): void {
    void this.wayBack.go();
  }
}
