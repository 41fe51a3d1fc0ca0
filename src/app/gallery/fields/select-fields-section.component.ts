/*
 * Shows a select field with a popover, in the four states and once while loading, and a bare
 * select popover triggered by a plain button. Options come from the sample texts, and both
 * selections are linked to them, so a language change rebuilds the options and resets what was
 * chosen.
 */
import { Component, computed, linkedSignal } from '@angular/core';
import { TquiPopoverSelectFieldModule } from '../../kit/fields/popover-select-field/tqui-popover-select-field.module';
import { TquiSelectPopoverModule } from '../../kit/fields/select-popover/tqui-select-popover.module';
import { FieldStatesComponent } from './field-states.component';
import { options, sampleTexts } from './sample-texts';

/**
 * The empty card alone displays chosen: filled and disabled show the fourth building, and the
 * wrong one stays on null. A pick in any card still writes to chosen.
 */
@Component({
  selector: 'app-gallery-select-fields',
  imports: [FieldStatesComponent, TquiPopoverSelectFieldModule, TquiSelectPopoverModule],
  template: `
    <app-field-states>
      <ng-template let-state>
        <tqui-popover-select-field
          [label]="texts().label"
          [placeholder]="texts().placeholder"
          [options]="buildings()"
          [selectedOption]="state.filled ? buildings()[3] : state.error ? null : chosen()"
          [errorMessage]="state.error"
          [disabled]="state.disabled"
          (selectedOptionChange)="chosen.set($event)"
        />
      </ng-template>
    </app-field-states>
    <tqui-popover-select-field
      [label]="texts().label"
      [placeholder]="texts().placeholder"
      [isLoading]="true"
    />

    <button type="button" [tquiPopoverTriggerFor]="list">{{ trade().label }}</button>
    <tqui-select-popover
      #list
      [options]="trades()"
      [selectedOption]="trade()"
      (selectedOptionChange)="trade.set($event)"
    />
  `,
})
export class SelectFieldsSectionComponent {
  protected readonly texts = sampleTexts();
  protected readonly buildings = computed(() => options(this.texts().buildings));
  /**
   * An array is truthy even when empty, so this yields null every time. Reading buildings is what
   * counts: it resets the choice when the language changes, instead of keeping a label in the old
   * one.
   */
  protected readonly chosen = linkedSignal<{ key: string; label: string } | null>(
    () => this.buildings() && null,
  );
  /**
   * Five trades followed by four buildings give the keys '0' to '8'. The third entry, Lifts in
   * English, is disabled.
   */
  protected readonly trades = computed(() =>
    options([...this.texts().trades, ...this.texts().buildings]).map((option, index) => ({
      ...option,
      disabled: index === 2,
    })),
  );
  /**
   * The trades take indexes 0 to 4, so index 6 is the second building, Podium shops in English.
   */
  protected readonly trade = linkedSignal(() => this.trades()[6]);
}
