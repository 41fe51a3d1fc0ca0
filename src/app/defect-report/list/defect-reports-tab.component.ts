import { Component, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { onVisit } from '../../core/pages/on-visit';
import { WayBack } from '../../core/pages/way-back';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { DefectCardComponent } from '../card/defect-card.component';
import { DefectChipsComponent } from '../chips/defect-chips.component';
import { DefectListSkeletonComponent } from './defect-list-skeleton.component';
import type { DefectListView } from '../records/defect-records';
import { DefectDetailComponent, type LeftDetail } from '../detail/defect-detail.component';
import { DefectToolbarComponent } from '../toolbar/defect-toolbar.component';
import { ListedDefects, LISTS_GENERAL_DEFECTS, LISTS_NEAR_MISSES } from './listed-defects';
import { ReportButtonComponent } from './report-button.component';

/** The reports that the user may see, newest first. The one that is tapped takes the place of the list. */
@Component({
  selector: 'app-defect-reports-tab',
  imports: [
    CardListComponent,
    DefectCardComponent,
    DefectChipsComponent,
    DefectDetailComponent,
    DefectListSkeletonComponent,
    DefectToolbarComponent,
    ErrorPageComponent,
    IonHeader,
    ReportButtonComponent,
    TquiTabModule,
    TranslatePipe,
  ],
  providers: [AttachmentContents, ListedDefects],
  templateUrl: './defect-reports-tab.component.html',
  styleUrl: './defect-reports-tab.component.scss',
})
export class DefectReportsTabComponent {
  private readonly cardList = viewChild(CardListComponent);
  private readonly toolbar = viewChild(DefectToolbarComponent);
  private readonly detail = viewChild(DefectDetailComponent);
  protected readonly defects = inject(ListedDefects);

  /** One at most. Each opening gets a detail of its own. */
  protected readonly opened = signal<readonly DefectListView[]>([]);

  constructor() {
    const router = inject(Router);
    const wayBack = inject(WayBack);
    onVisit({
      address: '/admin/defectReport/defectReportsTab/defect-list',
      right: [LISTS_NEAR_MISSES, LISTS_GENERAL_DEFECTS],
      enter: () => {
        // Back from the patrol or the order of the opened report, which may have changed there.
        const detail = this.detail();
        if (detail && wayBack.isUnderWay) return void detail.show();
        this.opened.set([]);
        this.toolbar()?.changeSearchText('');
        void this.defects.start(router.parseUrl(router.url).queryParamMap);
      },
    });
  }

  protected async refresh({ target }: Event): Promise<void> {
    await this.defects.refresh(target as HTMLIonRefresherElement);
    this.cardList()?.reset();
  }

  protected async onDetailBack({ versions, gone, answer }: LeftDetail): Promise<void> {
    this.opened.set([]);
    this.defects.remove(gone);
    await answer;
    const isOutOfDate = ({ id, version }: DefectListView) => version !== (versions.get(id) ?? version);
    if (this.defects.cards().some(isOutOfDate)) this.defects.renew();
  }
}
