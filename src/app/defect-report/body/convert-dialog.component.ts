import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { UserService } from '../../core/session/user.service';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { CaseAction } from '../case-action';
import { textOf } from '../defect-kind';
import type { DefectReport } from '../defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectTables } from '../defect-tables';

/** Makes a work order of the report, for a trade that the user confirms. */
@Component({
  selector: 'app-convert-dialog',
  imports: [TquiDialogModule, TranslatePipe],
  template: `
    <tqui-dialog width="280px" [isOpen]="isDialogOpen()" [isBlocking]="true">
      <tqui-dialog-header>{{ text('DEFECT_REPORT.LINK_WORK_TITLE') | translate }}</tqui-dialog-header>
      <tqui-dialog-content>
        <p class="self">{{ text('DEFECT_REPORT.LINK_WORK_DESC1') | translate }}</p>
        <p>{{ 'DEFECT_REPORT.LINK_WORK_DESC2' | translate }}</p>
        <div class="trades">
          @for (trade of tables.tradeData(); track trade.code) {
            <button
              type="button"
              [attr.aria-pressed]="trade.code === tradeCode()"
              (click)="tradeCode.set(trade.code)"
            >
              {{ trade.description }}
            </button>
          }
        </div>
      </tqui-dialog-content>
      <tqui-dialog-footer>
        <tqui-dialog-button (buttonClick)="isDialogOpen.set(false)">{{
          'COMMON.CANCEL' | translate
        }}</tqui-dialog-button>
        <tqui-dialog-button
          type="primary"
          [disabled]="!tradeCode() || action.busy()"
          (buttonClick)="onLinkConfrim()"
          >{{ 'COMMON.CONFIRM' | translate }}</tqui-dialog-button
        >
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    .self {
      color: var(--color-gold);
    }

    .trades {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      padding-top: var(--space-3);
    }

    button {
      min-height: 36px;
      padding: var(--space-1) var(--space-3);
      color: inherit;
      font: inherit;
      background: var(--color-paper);
      border: 1px solid var(--color-line);
      border-radius: var(--radius-1);
    }

    [aria-pressed='true'] {
      color: var(--color-paper);
      background: var(--color-stone-deep);
    }
  `,
  providers: [CaseAction],
})
export class ConvertDialogComponent {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserService);

  readonly defectDetails = input.required<DefectReport>();
  readonly converted = output();

  protected readonly action = inject(CaseAction);
  protected readonly tables = inject(DefectTables);
  protected readonly isDialogOpen = signal(false);
  protected readonly tradeCode = signal('');
  protected readonly text = (key: string) => textOf(this.defectDetails().urgent, key);

  /** Proposes the trade that sees to this type of defect at the site. Without one, the user has to choose. */
  async openConvertDialog(): Promise<void> {
    const { defectType, buildingFloor } = this.defectDetails();
    const usual = await this.requests
      .getSelectTradeCode(defectType, buildingFloor.building.siteCode)
      .catch(() => undefined);
    this.tradeCode.set(this.tables.tradeData().find(({ code }) => code === usual)?.code ?? '');
    this.isDialogOpen.set(true);
  }

  protected onLinkConfrim(): void {
    const { id, version } = this.defectDetails();
    const conversion = { followUpBy: this.user.currentUserInfo.userId, tradeCode: this.tradeCode(), version };
    void this.action.run(this.requests.linkDefectToWorkOrder(id, conversion), {
      done: ({ data }) => {
        this.isDialogOpen.set(false);
        this.converted.emit();
        const no = data.workOrder.workOrderNo;
        this.dialogs.showSnackbar(this.translate.instant('DEFECT_REPORT.CONVERTED_TO_WORK_ORDER', { no }));
      },
      failed: () => this.isDialogOpen.set(false),
    });
  }
}
