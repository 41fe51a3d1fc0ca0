import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { DefectDetailBodyComponent } from '../body/defect-detail-body.component';
import { CaseAction } from '../steps/case-action';
import { textOf } from '../records/defect-kind';
import { type DefectListView, type DefectReport, reportNumber } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { StatusComponent } from '../card/status.component';
import { SimilarList } from './similar-list';
import { SimilarListComponent } from './similar-list.component';

/**
 * The reports that the server links to the open one. While that is new, the user can look at each of them and cancel the
 * open one as its duplicate; later a tap leads to the other report.
 */
@Component({
  selector: 'app-similar-report-defect',
  imports: [
    DefectDetailBodyComponent,
    ErrorPageComponent,
    SimilarListComponent,
    StatusComponent,
    TquiButtonComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './similar-report-defect.component.html',
  styleUrls: ['../sheets/sheet.scss', './similar-report-defect.component.scss'],
  providers: [SimilarList],
})
export class SimilarReportDefectComponent {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly action = inject(CaseAction);
  private readonly similar = inject(SimilarList);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly details = input.required<DefectReport>();
  /** A report to be shown: another one, or the open one as it is now. */
  readonly onItemClick = output<number>();

  protected readonly isNew = computed(() => this.details().status === 'N');
  protected readonly title = computed(() => {
    const key = this.isNew() ? 'DEFECT_REPORT.SIMILAR_TITLE' : 'DEFECT_REPORT.DUPLICATED_TITLE';
    return textOf(this.details().urgent, key);
  });
  protected readonly tips = computed(() => textOf(this.details().urgent, 'DEFECT_REPORT.SIMILAR_TIPS'));

  /** The card that the user looks at more closely. */
  protected readonly viewed = signal<DefectListView | undefined>(undefined);
  protected readonly detail = new LatestRequest();
  protected readonly defectDetails = signal<DefectReport | undefined>(undefined);
  protected readonly textOf = textOf;
  protected readonly numberOf = reportNumber;

  openModal(): void {
    this.viewed.set(undefined);
    this.sheet().present();
    void this.similar.load(this.details().id);
  }

  protected async toDetail(card: DefectListView): Promise<void> {
    if (!this.isNew()) {
      this.sheet().dismiss();
      return this.onItemClick.emit(card.id);
    }
    this.viewed.set(card);
    this.defectDetails.set(undefined);
    const report = this.detail.ask(this.requests.getDefectById(card.id));
    this.defectDetails.set(await answerOf(report).catch(() => undefined));
  }

  protected back(): void {
    this.detail.drop();
    if (this.viewed()) this.viewed.set(undefined);
    else this.sheet().dismiss();
  }

  protected confirm(duplicate: DefectListView): void {
    const text = (key: string, report: DefectListView | DefectReport) =>
      this.translate.instant(textOf(duplicate.urgent, key), { code: reportNumber(report) });
    this.dialogs.ask({
      header: { text: text('DEFECT_REPORT.DEFECT_REPORT_CONFIRM_TIPS', this.details()) },
      content: { text: text('DEFECT_REPORT.DEFECT_REPORT_CONFIRM_CONTENT', duplicate) },
      primaryBtn: { class: 'bg-red', onClick: () => this.cancelAs(duplicate) },
    });
  }

  private cancelAs({ id: duplicatedId, urgent }: DefectListView): void {
    const { id, version } = this.details();
    this.sheet().dismiss();
    void this.action.take('cancel', this.details(), {
      body: { cancellationCode: 'D', duplicatedId, version },
      request: (body) => this.requests.cancelDefect(id, body),
      done: () => {
        this.dialogs.showSnackbar(textOf(urgent, 'DEFECT_REPORT.DEFECT_REPORT_CANCEL'));
        this.onItemClick.emit(id);
      },
      failed: () => this.sheet().present(),
    });
  }
}
