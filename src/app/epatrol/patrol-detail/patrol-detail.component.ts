import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { EpatrolService } from '../epatrol.service';
import type { PatroledRoute } from '../patrol-data';
import { PatrolDetailDefectComponent } from '../patrol-defect/list/patrol-detail-defect.component';
import { summaryRows } from './patrol-summary';
import { StopRowsComponent } from './stop-rows.component';
import { SummaryCardComponent } from './summary-card.component';

/** What the patrol that has just ended was like. */
@Component({
  selector: 'app-patrol-detail',
  imports: [
    IonContent,
    IonHeader,
    NavbarComponent,
    PatrolDetailDefectComponent,
    StopRowsComponent,
    SummaryCardComponent,
    TquiTabModule,
    TranslatePipe,
  ],
  templateUrl: './patrol-detail.component.html',
  styleUrl: './patrol-detail.component.scss',
})
export class PatrolDetailComponent {
  private readonly service = inject(EpatrolService);
  private readonly wayBack = inject(WayBack);

  protected readonly closeIcon = NavbarIcon.Close;
  protected readonly selectedIndex = signal(0);
  protected readonly patrol = signal<PatroledRoute | undefined>(undefined);
  protected readonly rows = computed(() => summaryRows(this.patrol()?.patrolRecords ?? []));

  constructor() {
    onVisit({ address: '/admin/startPatrol/patrolDetail', enter: () => this.init() });
  }

  private init(): void {
    const { patrolDetail } = this.service;
    if (patrolDetail.patrolUniqueIdentifier) this.patrol.set(patrolDetail as PatroledRoute);
    else this.back();
  }

  protected back(): void {
    this.service.patrolDetail = {};
    this.service.defectListData = [];
    void this.wayBack.up();
  }
}
