import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { answerOf } from '../../../core/requests/answer-of';
import type { ApiError } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import { TquiSelectPopoverComponent } from '../../../kit/fields/select-popover/tqui-select-popover.component';
import type { EPayslip } from '../../e-document';
import { EDocumentService } from '../../e-document.service';
import type { EDocumentCardData } from '../card/e-document-card.component';
import { EDocumentList } from '../list/e-document-list';
import { LatestDocumentComponent } from '../list/latest-document.component';
import { PreviousDocumentComponent } from '../list/previous-document.component';
import { PerviousListComponent } from '../list/previous-list.component';

const optionOf = (year: number) => ({ key: year, label: String(year), value: year });
type YearOption = ReturnType<typeof optionOf>;

/** The newest payslip, and the earlier ones of all years or of one below it. */
@Component({
  selector: 'app-e-payslip',
  imports: [
    IonHeader,
    LatestDocumentComponent,
    NavbarComponent,
    PerviousListComponent,
    PreviousDocumentComponent,
    TquiSelectPopoverComponent,
    TranslatePipe,
  ],
  templateUrl: './e-payslip.component.html',
  styleUrls: ['../list/list-page.scss', './e-payslip.component.scss'],
})
export class EPayslipComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(EDocumentService);
  private readonly wayBack = inject(WayBack);
  private readonly years = new LatestRequest();
  private readonly popover = viewChild.required(TquiSelectPopoverComponent);

  protected readonly payslips = new EDocumentList((query) => this.documents.getEPayslips(query), 6);
  protected readonly options = signal<readonly YearOption[]>([]);
  /** None for all years. */
  protected readonly selectedOption = signal<YearOption | null>(null);
  protected readonly latest = linkedSignal<
    { rows: readonly EPayslip[]; isOneYear: boolean },
    EPayslip | undefined
  >({
    source: () => ({ rows: this.payslips.rows(), isOneYear: !!this.selectedOption() }),
    // The newest of one year may be an old one.
    computation: ({ rows, isOneYear }, before) => (isOneYear ? before?.value : rows.at(0)),
  });
  protected readonly previous = computed(() =>
    this.payslips.rows().filter(({ id }) => id !== this.latest()?.id),
  );

  protected readonly leftIcon = NavbarIcon.Back;
  protected readonly ePaySlipCard: EDocumentCardData = {
    bg: 'e-payslip-tax-list-bg',
    bgPreview: 'e-payslip-list-preview',
    title: 'SELF_SERVICES.EPAYSLIP',
    desc: 'SELF_SERVICES.REVIEW_YOUR_LATEST_EPAYSLIP',
  };

  constructor() {
    onVisit({
      address: '/admin/selfServices/ePayslip',
      enter: () => {
        this.selectedOption.set(null);
        this.payslips.load({});
        this.loadYears().catch((failure: unknown) => console.error('No years of payslips', failure));
      },
      leave: () => this.years.drop(),
    });
  }

  protected labelOf(payslip: EPayslip): string {
    return this.documents.formatLabel(payslip);
  }

  protected async chooseYear(anchor: Element): Promise<void> {
    try {
      if (!this.options().length) await this.loadYears();
      if (this.options().length) this.popover().open(anchor);
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
  }

  protected selectedDateChange(option: YearOption): void {
    this.selectedOption.set(option);
    this.payslips.load({ year: option.value });
  }

  protected open(payslip: EPayslip): void {
    void this.documents.open('ePayslip', payslip);
  }

  protected goBack(): void {
    void this.wayBack.up();
  }

  private async loadYears(): Promise<void> {
    const years = await answerOf(this.years.ask(this.documents.getEPayslipYear()));
    if (years) this.options.set(years.map(optionOf));
  }
}
