import { Component, inject, output, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { EpatrolService } from '../epatrol.service';
import type { PatrolCheckTask } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { CheckTasksComponent } from './check-tasks.component';
import { CheckpointNameComponent } from './checkpoint-name.component';

/** The sheet in which the checklist of one stop is read, before or after it is answered. */
@Component({
  selector: 'patrol-view-checklist',
  imports: [CheckpointNameComponent, CheckTasksComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="checklist-sheet" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="closeClick()">{{
          (isReview() ? 'STARTPATROL.REVIEW_CHECKLIST' : 'STARTPATROL.PREVIEW_CHECKLIST') | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          <app-checkpoint-name [name]="locationName()" />
          <app-check-tasks [tasks]="checklist()" [isReview]="isReview()" />
        </tqui-modal-sheet-content>
      </ng-template>
    </tqui-modal-sheet>
  `,
  // The card is the sheet's own element
  encapsulation: ViewEncapsulation.None,
  styles: `
    .checklist-sheet {
      --tqui-modal-sheet-height: auto;

      .tqui-modal-sheet-content {
        padding: 0 var(--space-4) var(--space-8);
        background: var(--color-ground);
      }
    }
  `,
})
export class PatrolViewChecklistComponent {
  private readonly store = inject(PatrolStore);
  private readonly service = inject(EpatrolService);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  /** Shows the answers, not what there is to answer. */
  readonly isReview = signal(false);
  readonly locationName = signal('');
  readonly checklist = signal<readonly PatrolCheckTask[]>([]);

  /** The sheet was opened from the QR scanner and is closed: back to that. */
  readonly openQrcodeScanner = output();
  /** It was opened from elsewhere and is closed. */
  readonly addListenInterval = output();

  /** Shows the checklist of a stop of the running patrol. */
  async openModal(index: number): Promise<void> {
    const stop = (await this.store.get('onPatrol'))?.patrolLocationVo[index];
    if (stop) this.show(stop.location, stop.patrolCheckTasks ?? [], !!stop.checklistCompleted);
  }

  /** Shows what was answered at a stop. */
  review(locationName: string, tasks: readonly PatrolCheckTask[]): void {
    this.show(locationName, tasks, true);
  }

  private show(locationName: string, tasks: readonly PatrolCheckTask[], isReview: boolean): void {
    this.isReview.set(isReview);
    this.locationName.set(locationName);
    this.checklist.set(tasks);
    this.sheet().present();
  }

  closeClick(): void {
    this.sheet().dismiss();
    if (this.service.backToScannerPage) this.openQrcodeScanner.emit();
    else this.addListenInterval.emit();
  }
}
