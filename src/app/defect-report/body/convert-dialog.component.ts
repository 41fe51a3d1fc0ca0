import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { UserService } from '../../core/session/user.service';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { CaseAction } from '../steps/case-action';
import { textOf } from '../records/defect-kind';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { TradeChoice } from '../trades/trade-choice';
import { TradeListComponent } from '../trades/trade-list.component';

/** Makes a work order of the report, for a trade that the user confirms. */
@Component({
  selector: 'app-convert-dialog',
  imports: [IonSpinner, TquiDialogModule, TradeListComponent, TranslatePipe],
  template: `
    <tqui-dialog width="280px" [isOpen]="isDialogOpen()" [isBlocking]="true">
      <tqui-dialog-header>{{ text('DEFECT_REPORT.LINK_WORK_TITLE') | translate }}</tqui-dialog-header>
      <tqui-dialog-content>
        <p class="self">{{ text('DEFECT_REPORT.LINK_WORK_DESC1') | translate }}</p>
        <p>{{ 'DEFECT_REPORT.LINK_WORK_DESC2' | translate }}</p>
        <app-trade-list />
      </tqui-dialog-content>
      <tqui-dialog-footer>
        <tqui-dialog-button (buttonClick)="close()">{{ 'COMMON.CANCEL' | translate }}</tqui-dialog-button>
        <tqui-dialog-button
          type="primary"
          [disabled]="!mayConfirm()"
          (buttonClick)="trade.confirm(onLinkConfrim)"
        >
          @if (trade.isWaitedFor() || action.busy()) {
            <ion-spinner tquiButtonIcon name="circular" />
          }
          {{ 'COMMON.CONFIRM' | translate }}
        </tqui-dialog-button>
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    .self {
      color: var(--color-gold);
    }

    ion-spinner {
      width: 18px;
      height: 18px;
    }
  `,
  providers: [TradeChoice],
})
export class ConvertDialogComponent {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserService);

  readonly defectDetails = input.required<DefectReport>();
  readonly converted = output();

  protected readonly action = inject(CaseAction);
  protected readonly trade = inject(TradeChoice);
  protected readonly isDialogOpen = signal(false);
  protected readonly mayConfirm = computed(
    () => (!!this.trade.code() || this.trade.isComing()) && !this.trade.isWaitedFor() && !this.action.busy(),
  );
  protected readonly text = (key: string) => textOf(this.defectDetails().urgent, key);

  openConvertDialog(): void {
    void this.trade.start(this.defectDetails());
    this.isDialogOpen.set(true);
  }

  protected close(): void {
    this.trade.giveUp();
    this.isDialogOpen.set(false);
  }

  protected readonly onLinkConfrim = (tradeCode: string): void => {
    const { id, version } = this.defectDetails();
    void this.action.take('convert', this.defectDetails(), {
      body: { followUpBy: this.user.currentUserInfo.userId, tradeCode, version },
      request: (body) => this.requests.linkDefectToWorkOrder(id, body),
      done: (answer) => {
        this.isDialogOpen.set(false);
        this.converted.emit();
        // An earlier try had arrived: the report names the order.
        if (!answer) return;
        const no = answer.data.workOrder.workOrderNo;
        this.dialogs.showSnackbar(this.translate.instant('DEFECT_REPORT.CONVERTED_TO_WORK_ORDER', { no }));
      },
      failed: () => this.isDialogOpen.set(false),
    });
  };
}
