import { Component, computed, input, model } from '@angular/core';
import { translate } from '@ngx-translate/core';
import type { SelectOption } from '../../../kit/fields/select-option';
import { TquiSelectPopoverModule } from '../../../kit/fields/select-popover/tqui-select-popover.module';
import type { StockTakeView } from '../stock-take';

/** Narrows the bins or items to those whose counts differ from what is on record. */
@Component({
  selector: 'app-discrepancy-filter',
  imports: [TquiSelectPopoverModule],
  template: `
    <button type="button" [tquiPopoverTriggerFor]="popover">
      <span class="material-icons-outlined" aria-hidden="true">{{
        showDiscrepancy() ? 'assignment_late' : 'list'
      }}</span>
      {{ chosen().label }}
      <span class="material-icons-outlined" aria-hidden="true">arrow_drop_down</span>
    </button>
    <tqui-select-popover
      #popover
      [options]="options()"
      [selectedOption]="chosen()"
      (selectedOptionChange)="showDiscrepancy.set($event.key)"
    />
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      min-height: var(--touch);
      padding: 0;
      color: var(--color-stone-text);
      font: inherit;
      font-weight: 600;
      background: none;
      border: 0;
    }

    span {
      font-size: 20px;
    }
  `,
})
export class DiscrepancyFilterComponent {
  readonly view = input.required<StockTakeView>();
  readonly showDiscrepancy = model.required<boolean>();

  private readonly all = { bin: translate('STOCKTAKE.ALLBINS'), item: translate('STOCKTAKE.ALLITEML') };
  private readonly discrepancy = translate('STOCKTAKE.DISCREPANCY');
  protected readonly options = computed((): SelectOption<boolean>[] => [
    { key: false, label: String(this.all[this.view()]()) },
    { key: true, label: String(this.discrepancy()) },
  ]);
  protected readonly chosen = computed(() => this.options()[this.showDiscrepancy() ? 1 : 0]);
}
