import { Component, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { StopBadgeComponent } from '../stop-badge/stop-badge.component';
import type { StopRow } from './patrol-summary';

/** The sheet with the reason that a guard gave for a check-in. */
@Component({
  selector: 'app-error-reason',
  imports: [StopBadgeComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="remark_model">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="closeRemark()">{{
          'STARTPATROL.ERROR_REASON' | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          @if (row(); as row) {
            <app-stop-badge [status]="row.status" />
            <div>
              <h3>{{ row.location }}</h3>
              <time>{{ row.checkTime }}</time>
              <p>{{ row.reason }}</p>
            </div>
          }
        </tqui-modal-sheet-content>
      </ng-template>
    </tqui-modal-sheet>
  `,
  // The card is the sheet's own element
  encapsulation: ViewEncapsulation.None,
  styles: `
    .remark_model {
      --tqui-modal-sheet-height: auto;

      .tqui-modal-sheet-content {
        display: flex;
        gap: var(--space-3);
        padding: var(--space-4) var(--space-4) var(--space-8);
        overflow-wrap: anywhere;
      }

      h3 {
        font-size: inherit;
      }

      time {
        color: var(--color-ink-muted);
      }
    }
  `,
})
export class ErrorReasonComponent {
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  protected readonly row = signal<StopRow | undefined>(undefined);

  open(row: StopRow): void {
    this.row.set(row);
    this.sheet().present();
  }

  protected closeRemark(): void {
    this.sheet().dismiss();
  }
}
