/*
 * Shows selection in modal sheets: a single-choice field in the four states, a field for several
 * choices, and a multi-select sheet opened by a button. Headers close their field or sheet through
 * template references. Signals hold the choices, a count of endReached events and a log of
 * selections, and the last two meet in one output element.
 */
import { Component, computed, signal } from '@angular/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetSelectFieldModule } from '../../kit/fields/modal-sheet-select-field/tqui-modal-sheet-select-field.module';
import { TquiMultiSelectModalSheetModule } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import type { SelectOption } from '../../kit/fields/select-option';
import { FieldStatesComponent } from './field-states.component';
import { options, sampleTexts } from './sample-texts';

/**
 * The field reference sits inside the repeated template, so the header in each card dismisses its
 * own field. The separate sheet works through the sheet reference: the button calls present, and
 * both the header and OK call dismiss.
 */
@Component({
  selector: 'app-gallery-select-sheets',
  imports: [
    FieldStatesComponent,
    TquiButtonModule,
    TquiModalSheetSelectFieldModule,
    TquiMultiSelectModalSheetModule,
  ],
  template: `
    <app-field-states>
      <ng-template let-state>
        <tqui-modal-sheet-select-field
          #field
          [label]="texts().label"
          [placeholder]="texts().placeholder"
          [options]="buildings()"
          [selectedOption]="state.filled ? buildings()[3] : building()"
          [isLoading]="true"
          [errorMessage]="state.error"
          [disabled]="state.disabled"
          (selectedOptionChange)="building.set($event)"
          (endReached)="ends.set(ends() + 1)"
        >
          <tqui-modal-sheet-header (closeClick)="field.dismiss()">{{
            texts().label
          }}</tqui-modal-sheet-header>
        </tqui-modal-sheet-select-field>
      </ng-template>
    </app-field-states>

    <tqui-modal-sheet-select-field
      #severalField
      class="several"
      [isMultiple]="true"
      [label]="texts().label"
      [placeholder]="texts().placeholder"
      [options]="buildings()"
      [selectedOption]="several()"
      (selectedOptionChange)="several.set($event)"
    >
      <tqui-modal-sheet-header (closeClick)="severalField.dismiss()">{{
        texts().label
      }}</tqui-modal-sheet-header>
    </tqui-modal-sheet-select-field>

    <tqui-flat-button class="open" (buttonClick)="sheet.present()">{{ texts().trades[0] }}</tqui-flat-button>
    <output [attr.data-ends]="ends()">{{ reports().join(' | ') }}</output>
    <tqui-multi-select-modal-sheet #sheet [options]="trades()" (selectedOptionChange)="report($event)">
      <tqui-modal-sheet-header (closeClick)="sheet.dismiss()">{{ texts().label }}</tqui-modal-sheet-header>
      <tqui-modal-sheet-footer>
        <tqui-flat-button color="primary" (buttonClick)="sheet.dismiss()">OK</tqui-flat-button>
      </tqui-modal-sheet-footer>
    </tqui-multi-select-modal-sheet>
  `,
})
export class SelectSheetsSectionComponent {
  protected readonly texts = sampleTexts();
  /**
   * Floors run in the outer loop, so 6 floors of 4 buildings give 24 options. In English key '0'
   * is Harbour Tower 1, '3' is the plant room with 1 behind it, and '4' is Harbour Tower 2.
   */
  protected readonly buildings = computed(() =>
    options([1, 2, 3, 4, 5, 6].flatMap((floor) => this.texts().buildings.map((name) => `${name} ${floor}`))),
  );
  protected readonly trades = computed(() => options(this.texts().trades));
  /**
   * Shown by the empty and wrong cards alike. It holds the picked option itself, so the label
   * stays in the language in which it was picked.
   */
  protected readonly building = signal<SelectOption | null>(null);
  protected readonly several = signal<SelectOption[]>([]);
  protected readonly ends = signal(0);
  protected readonly reports = signal<string[]>([]);

  /**
   * Adds one entry per change, such as 'Electrical, Lifts' for two selected trades, or an empty
   * string when nothing is selected.
   */
  protected report(selected: SelectOption[]): void {
    // A new array is needed here, because a signal that gets the same reference back does not
    // notify its readers.
    this.reports.update((reports) => [...reports, selected.map(({ label }) => label).join(', ')]);
  }
}
