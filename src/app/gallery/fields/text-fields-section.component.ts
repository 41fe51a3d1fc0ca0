/*
 * Shows the input, textarea and text fields in the four field states, plus an input whose text is
 * rewritten by a hook. That input gets tidy as its onValueUpdate hook, and its valueChanged event
 * goes to report, which stores the text and adds it to a log printed below. The fields in the
 * state cards have fixed values and no listeners.
 */
import { Component, signal } from '@angular/core';
import { TquiInputFieldModule } from '../../kit/fields/input-field/tqui-input-field.module';
import type { ValueUpdateHook } from '../../kit/fields/text-control/text-control.directive';
import { TquiTextFieldModule } from '../../kit/fields/text-field/tqui-text-field.module';
import { TquiTextareaFieldModule } from '../../kit/fields/textarea-field/tqui-textarea-field.module';
import { FieldStatesComponent } from './field-states.component';
import { sampleTexts } from './sample-texts';

/**
 * The disabled cards get the sample value as well, because their state counts as filled. The staff
 * number is the same in every language, while the remark follows the language. The password field
 * has no listener here, so what is typed there does not reach the output.
 */
@Component({
  selector: 'app-gallery-text-fields',
  imports: [FieldStatesComponent, TquiInputFieldModule, TquiTextareaFieldModule, TquiTextFieldModule],
  template: `
    <h3>Input field</h3>
    <app-field-states>
      <ng-template let-state>
        <tqui-input-field
          [label]="texts().staffNo"
          [placeholder]="texts().staffNoHint"
          [value]="state.filled ? 'TS10457' : ''"
          [errorMessage]="state.error"
          [disabled]="state.disabled"
        />
      </ng-template>
    </app-field-states>

    <h3>Input field that rewrites</h3>
    <tqui-input-field
      class="rewriting"
      [label]="texts().staffNo"
      [value]="staffNo()"
      [onValueUpdate]="tidy"
      (valueChanged)="report($event)"
    />
    <tqui-input-field class="password" type="password" [label]="texts().password" />
    <output>{{ reported().join(' | ') }}</output>

    <h3>Textarea field</h3>
    <app-field-states>
      <ng-template let-state>
        <tqui-textarea-field
          [rows]="3"
          [label]="texts().remark"
          [hint]="texts().remarkHint"
          [value]="state.filled ? texts().remarkText : ''"
          [errorMessage]="state.error"
          [disabled]="state.disabled"
        />
      </ng-template>
    </app-field-states>

    <h3>Text field</h3>
    <app-field-states>
      <ng-template let-state>
        <tqui-text-field
          icon="search"
          extraControl="clear"
          [label]="texts().staffNo"
          [placeholder]="texts().staffNoHint"
          [value]="state.filled ? 'TS10457' : ''"
          [errorMessage]="state.error"
          [disabled]="state.disabled"
        />
      </ng-template>
    </app-field-states>
  `,
  styles: `
    h3 {
      margin: var(--space-6) 0 var(--space-2);
      font-size: var(--text-m);
    }

    output {
      display: block;
      min-height: 1.5em;
    }
  `,
})
export class TextFieldsSectionComponent {
  protected readonly texts = sampleTexts();
  /**
   * Goes out as the value of the rewriting input and comes back through report, which keeps the
   * two in step.
   */
  protected readonly staffNo = signal('');
  /**
   * Grows by one entry per valueChanged event, repeats included, so the output shows how often the
   * field reported and with what text.
   */
  protected readonly reported = signal<string[]>([]);

  /** In capitals, and back to the text before as soon as a blank comes in. */
  protected readonly tidy: ValueUpdateHook = (_event, value, previous) =>
    value.includes(' ') ? previous : value.toUpperCase();

  protected report(event: Event): void {
    // Read while the event is still being dispatched, as currentTarget is null afterwards.
    const text = (event.currentTarget as HTMLInputElement).value;
    this.staffNo.set(text);
    // Copies the log, since pushing onto the same array would leave the output unchanged.
    this.reported.update((texts) => [...texts, text]);
  }
}
