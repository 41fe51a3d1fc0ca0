import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import { PatrolStore } from '../../patrol-store';
import { pendingPatrols } from './pending-patrols';

/** Allows no new patrol while too many wait on the device for the server. */
@Component({
  selector: 'overPassIndexDB',
  imports: [TquiButtonModule, TquiDialogModule, TranslatePipe],
  template: `
    <tqui-dialog width="320px" [isOpen]="showModal()">
      <tqui-dialog-content>
        <img src="assets/icon/ePatrol/cloudUpload.svg" width="60" height="60" alt="" />
        <h2>{{ 'STARTPATROL.PATROL_RECORD_UNSYNCED' | translate }}</h2>
        <p>
          {{ 'STARTPATROL.PATROL_RECORD_UNSYNCED_INFO' | translate: { num: pendingUploadRecordThreshold() } }}
        </p>
      </tqui-dialog-content>
      <tqui-dialog-footer class="stacked">
        <tqui-flat-button color="primary" (buttonClick)="patrolBtn()">{{
          'STARTPATROL.VIEW_UNSYNED_CONTENTS' | translate
        }}</tqui-flat-button>
        <tqui-stroked-button (buttonClick)="close()">{{ 'COMMON.CANCEL' | translate }}</tqui-stroked-button>
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    .stacked {
      flex-direction: column;
    }
  `,
  styleUrl: '../../../core/dialog/notice.scss',
})
export class OverPassIndexDBComponent {
  private readonly store = inject(PatrolStore);
  private readonly router = inject(Router);

  protected readonly showModal = signal(false);
  /** As it was at the last question. */
  protected readonly pendingUploadRecordThreshold = signal(0);

  /** Whether a new patrol has to wait; the guard is told why. */
  async overPassIndexDB(): Promise<boolean> {
    const [patrols, statuses, threshold] = await Promise.all([
      this.store.list('patroledRouteList'),
      this.store.list('patroledStatusList'),
      this.store.parameter('PendingUploadRecordThreshold'),
    ]);
    this.pendingUploadRecordThreshold.set(threshold);
    this.showModal.set(pendingPatrols(patrols, statuses) >= threshold);
    return this.showModal();
  }

  close(): void {
    this.showModal.set(false);
  }

  protected patrolBtn(): void {
    this.close();
    void this.router.navigateByUrl('/admin/unsyncedContent?index=2');
  }
}
