import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EpatrolService } from '../epatrol.service';
import { routeStatus } from '../route-status';
import { stopBadge } from '../stop-badge/stop-badge';
import type { UnsyncedPatrolItem } from '../unsynced-patrol-items';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { CheckInDetailComponent } from './check-in-detail.component';
import { changeTimeFormat, routeTitle } from './patrol-item-texts';
import { ReportedDefectComponent } from './reported-defect.component';

/** One unsent patrol item in full, to read. */
@Component({
  selector: 'patrolpop-unsynced',
  imports: [CheckInDetailComponent, ReportedDefectComponent, TquiModalSheetModule, TranslatePipe],
  templateUrl: './patrolpop-unsynced.component.html',
  styleUrl: './patrolpop-unsynced.component.scss',
})
export class PatrolpopUnsyncedComponent {
  private readonly patrols = inject(EpatrolService);
  private readonly patrolpopModal = viewChild.required(TquiModalSheetComponent);

  protected readonly itemData = signal<UnsyncedPatrolItem | undefined>(undefined);
  protected readonly icon = computed(() => {
    const item = this.itemData();
    if (item?.showName !== 'defect') return '';
    return this.patrols.findDefectIcon(item.siteId, item.defectTypeId, item);
  });

  protected readonly changeTimeFormat = changeTimeFormat;
  protected readonly routeStatus = routeStatus;
  protected readonly routeTitle = routeTitle;
  protected readonly stopBadge = stopBadge;

  showNameData(item: UnsyncedPatrolItem): void {
    this.itemData.set(item);
    this.patrolpopModal().present();
  }

  closePatrolPop(): void {
    this.patrolpopModal().dismiss();
  }
}
