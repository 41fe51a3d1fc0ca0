import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
  type WritableSignal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ChipRowComponent } from '../../core/pieces/chip-row.component';
import type { Query } from '../../core/requests/api';
import type { ApiError } from '../../core/requests/api-error';
import type { OvkStatus } from '../../core/settings/enumerations';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { type TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import type { DateRange } from '../../kit/fields/date-range-picker/date-range';
import { TquiDateRangePickerComponent } from '../../kit/fields/date-range-picker/tqui-date-range-picker.component';
import { TquiMultiSelectModalSheetComponent } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { TquiMultiSelectModalSheetModule } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import { TquiSelectPopoverComponent } from '../../kit/fields/select-popover/tqui-select-popover.component';
import { TquiSelectPopoverModule } from '../../kit/fields/select-popover/tqui-select-popover.module';
import { Network } from '../../platform/network';
import { orderStatuses } from '../order/order-status';
import { TradeTable } from '../staff/trade-table';
import { WorkOrderService } from '../work-order.service';
import { ChipOptions } from './chip-options';
import {
  anyOption,
  chipParameters,
  chipText,
  type ChipOption,
  type FilterChip,
  withoutFilter,
  withOption,
  withOptions,
  withRange,
} from './filter-chip';

/** The row of filters above a list of work orders. After each change it reports what the list is to be asked for. */
@Component({
  selector: 'app-chips',
  imports: [
    ChipRowComponent,
    TquiButtonModule,
    TquiChipModule,
    TquiDateRangePickerComponent,
    TquiMultiSelectModalSheetModule,
    TquiSelectPopoverModule,
    TranslatePipe,
  ],
  templateUrl: './work-order-chips.component.html',
  styleUrl: './work-order-chips.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'work-order-chip-bar' },
})
export class WorkOrderChipsComponent {
  private readonly translate = inject(TranslateService);
  private readonly network = inject(Network);
  private readonly workOrders = inject(WorkOrderService);
  private readonly tradeTable = inject(TradeTable);
  private readonly popover = viewChild.required(TquiSelectPopoverComponent);
  private readonly multiSelectSheet = viewChild.required(TquiMultiSelectModalSheetComponent);
  private readonly calendarSheet = viewChild.required<TquiModalSheetComponent>('calendarSheet');

  /** The page's own signal, not its value: whatever is done here stands in it at once. */
  readonly chips = input.required<WritableSignal<readonly FilterChip[]>>();
  /** The chips' own labels, in the same order. */
  readonly chipsLabelList = input.required<readonly string[]>();

  /**
   * The request parameters of the selected chips; null after Reset All. Offline, too, for dates and Reset All: they
   * count for the next load.
   */
  readonly onChipsDataEmit = output<Query | null>();

  private readonly chipSelectIndex = signal(-1);
  private readonly edited = computed<FilterChip | undefined>(() => this.chips()()[this.chipSelectIndex()]);
  private tradeRequests = 0;

  protected readonly chipOptions = inject(ChipOptions);
  protected readonly shownChips = computed(() =>
    this.chips()().map((chip) => {
      const chosen = chip.type === 'simpleSelect' ? String(chip.selectedOption?.key ?? '') : '';
      return {
        ...chip,
        text: chipText(chip, this.translate),
        className: chosen,
        colors: chip.key === 'status' ? orderStatuses[chosen as OvkStatus]?.colors : undefined,
      };
    }),
  );
  protected readonly showResetBtn = computed(() => this.chips()().some(({ isSelected }) => isSelected));

  protected readonly options = computed(() => {
    const options = this.optionsOf(this.edited());
    return options.map((option) => ({ ...option, label: this.translate.instant(option.label) }));
  });
  protected readonly selectedOption = computed(() => {
    const chip = this.edited();
    return (chip?.type === 'simpleSelect' && chip.selectedOption) || anyOption;
  });
  protected readonly modalSelectedOptions = signal<readonly ChipOption[]>([]);
  protected readonly filterBy = computed(() =>
    this.translate.instant(this.chipsLabelList()[this.chipSelectIndex()] ?? ''),
  );
  protected readonly selectedRangeValue = signal<DateRange | null>(null);
  protected readonly endDate = signal(new Date());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.tradeRequests++);
  }

  emitSelectChipsData(): void {
    this.onChipsDataEmit.emit(chipParameters(this.chips()()));
  }

  /**
   * Chooses a trade as soon as the trade table is there, and reports. Without that trade in the table, or without a
   * table, it reports the chips as they are: the page waits for its first load.
   */
  async changeSelectTrade(tradeCode: string): Promise<void> {
    const request = ++this.tradeRequests;
    if (!this.tradeOption(tradeCode)) await this.tradeTable.settled;
    if (request !== this.tradeRequests) return;
    const option = this.tradeOption(tradeCode);
    if (option && this.hasNetwork()) this.choose(this.tradeIndex(), option);
    else this.emitSelectChipsData();
  }

  resetAll(): void {
    this.tradeRequests++;
    const labels = this.chipsLabelList();
    this.chips().update((chips) => chips.map((chip, index) => withoutFilter(chip, labels[index])));
    this.onChipsDataEmit.emit(null);
  }

  protected onChipClick({ currentTarget }: MouseEvent, index: number): void {
    this.chipSelectIndex.set(index);
    const chip = this.chips()()[index];
    switch (chip.type) {
      case 'simpleSelect':
        return this.popover().open(currentTarget as Element);
      case 'mulitSelect':
        if (!chip.options.length && !this.hasNetwork()) return;
        this.modalSelectedOptions.set(chip.multiSelectedOptions);
        this.multiSelectSheet().present();
        if (!chip.options.length) void this.loadOptions();
        return;
      case 'calendar':
        this.endDate.set(new Date());
        this.selectedRangeValue.set(datesOf(chip.modalSelectedRangeDate));
        return this.calendarSheet().present();
      default:
        if (this.hasNetwork()) this.change(index, { ...chip, isSelected: !chip.isSelected });
    }
  }

  /** They are late, or could not be had before. */
  private async loadOptions(): Promise<void> {
    const sheet = this.multiSelectSheet();
    await this.chipOptions.load(this.chips()).catch((failure: ApiError) => {
      if (!sheet.isOpened()) return;
      sheet.dismiss();
      this.workOrders.showFailure(failure);
    });
  }

  protected selectedOptionChange({ key }: ChipOption): void {
    const option = this.optionsOf(this.edited()).find((option) => option.key === key);
    if (option && this.hasNetwork()) this.choose(this.chipSelectIndex(), option);
  }

  protected applyMulitSelect(): void {
    this.multiSelectSheet().dismiss();
    const chip = this.edited();
    if (chip?.type !== 'mulitSelect' || !this.hasNetwork()) return;
    this.change(this.chipSelectIndex(), withOptions(chip, this.modalSelectedOptions()));
  }

  protected confirmTimeBtn(): void {
    this.calendarSheet().dismiss();
    const chip = this.edited();
    if (chip?.type !== 'calendar') return;
    this.change(this.chipSelectIndex(), withRange(chip, this.selectedRangeValue()));
  }

  private choose(index: number, option: ChipOption): void {
    const chip = this.chips()()[index];
    if (chip?.type !== 'simpleSelect') return;
    // The user's word, or the newest: whoever still waits for the trade table comes too late.
    if (chip.key === 'trade') this.tradeRequests++;
    this.change(index, withOption(chip, option, this.chipsLabelList()[index]));
  }

  private change(index: number, changed: FilterChip): void {
    this.chips().update((chips) => chips.with(index, changed));
    this.emitSelectChipsData();
  }

  private optionsOf(chip: FilterChip | undefined): readonly ChipOption[] {
    return chip && 'options' in chip ? chip.options : [];
  }

  private tradeIndex(): number {
    return this.chips()().findIndex(({ key }) => key === 'trade');
  }

  private tradeOption(tradeCode: string): ChipOption | undefined {
    const options = this.optionsOf(this.chips()()[this.tradeIndex()]);
    return options.find(({ key }) => key === tradeCode);
  }

  private hasNetwork(): boolean {
    const online = this.network.online();
    if (!online) this.workOrders.showNoNetwork();
    return online;
  }
}

/** Chips kept on the device may come back with texts in place of dates. */
function datesOf(range: DateRange | null): DateRange | null {
  return range && { start: new Date(range.start), end: range.end && new Date(range.end) };
}
