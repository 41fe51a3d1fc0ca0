import { Component, computed, inject, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Decision } from '../../core/dialog/decision';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiTextareaFieldComponent } from '../../kit/fields/textarea-field/tqui-textarea-field.component';
import { EpatrolService } from '../epatrol.service';
import type { PatrolLocationVo } from '../patrol-data';
import { StopBadgeComponent } from '../stop-badge/stop-badge.component';
import { RunningPatrol } from './running-patrol';

/** The sheet in which a guard says why a check-in went wrong. */
@Component({
  selector: 'app-reason-sheet',
  imports: [
    StopBadgeComponent,
    TquiButtonComponent,
    TquiModalSheetModule,
    TquiTextareaFieldComponent,
    TranslatePipe,
  ],
  template: `
    <tqui-modal-sheet layout="center" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="closeRemark()">{{
          (isAdd() ? 'STARTPATROL.ADD_REASON' : 'STARTPATROL.EDIT_REASON') | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          @if (stop(); as stop) {
            <div class="stop">
              <app-stop-badge [status]="stop.patrolStatus" />
              <p>
                {{ stop.location }}
                <time>{{ stop.checkTime }}</time>
              </p>
            </div>
          }
          <tqui-textarea-field
            #field
            [rows]="3"
            [maxlength]="200"
            [label]="'STARTPATROL.REASON' | translate"
            [value]="reason()"
            (valueChanged)="reason.set(field.value())"
          />
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button color="primary" [disabled]="!reason().trim()" (buttonClick)="onSubmit()">{{
            'COMMON.SUBMIT' | translate
          }}</tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    tqui-modal-sheet-content {
      padding: var(--space-4) var(--space-4) 0;
    }

    .stop {
      display: flex;
      gap: var(--space-3);
      margin-bottom: var(--space-4);
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    time {
      display: block;
      color: var(--color-ink-muted);
      font-weight: 400;
    }
  `,
})
export class ReasonSheetComponent {
  private readonly running = inject(RunningPatrol);
  private readonly service = inject(EpatrolService);
  private readonly decision = new Decision();
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  /** The guard has given the reason, or doesn't want to. */
  readonly closed = output();

  protected readonly stop = signal<PatrolLocationVo | undefined>(undefined);
  protected readonly reason = signal('');
  protected readonly isAdd = computed(() => !this.stop()?.reason);

  /** Neither stored nor given up. */
  private isOpen = false;

  /** What was being written when a notification led away is still there. */
  open(stop: PatrolLocationVo): void {
    const id = this.stop()?.patrolRecordUniqueIdentifier;
    if (!this.isOpen || stop.patrolRecordUniqueIdentifier !== id) this.reason.set(stop.reason ?? '');
    this.isOpen = true;
    this.stop.set(stop);
    this.decision.ask();
    this.sheet().present();
  }

  dismiss(): void {
    this.sheet().dismiss();
  }

  protected closeRemark(): void {
    this.isOpen = false;
    this.dismiss();
    this.closed.emit();
  }

  protected onSubmit(): void {
    void this.decision.make(async () => {
      try {
        await this.running.giveReason(this.stop()!, this.reason());
      } catch (failure) {
        console.error('The reason of a check-in', failure);
        this.service.showSnackbar('failed', 'ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED');
        return false;
      }
      this.service.showSnackbar(
        'success',
        this.isAdd() ? 'STARTPATROL.REASON_ADDED' : 'STARTPATROL.REASON_SAVED',
      );
      this.closeRemark();
      return true;
    });
  }
}
