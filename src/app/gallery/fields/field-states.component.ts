/*
 * Repeats a field template supplied by the parent, once per state. The states are computed from
 * the sample texts, and each one reaches the template as its implicit context value. The parent
 * picks it up with let-state and turns it into the inputs of the field it shows.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, TemplateRef } from '@angular/core';
import { sampleTexts } from './sample-texts';

/** Draws one field four times, each in a card: empty, filled, wrong and disabled. */
@Component({
  selector: 'app-field-states',
  imports: [NgTemplateOutlet],
  template: `
    @for (state of states(); track state.name) {
      <div class="card" [attr.data-state]="state.name">
        <small>{{ state.title }}</small>
        <ng-container [ngTemplateOutlet]="field()" [ngTemplateOutletContext]="{ $implicit: state }" />
      </div>
    }
  `,
  styles: `
    .card {
      padding: var(--space-3) var(--space-4) var(--space-4);
      margin-bottom: var(--space-2);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    small {
      display: block;
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
    }
  `,
})
export class FieldStatesComponent {
  private readonly texts = sampleTexts();

  /**
   * Reading this throws if the parent puts no ng-template in the content. With several templates,
   * the first one is used.
   */
  protected readonly field = contentChild.required<TemplateRef<unknown>>(TemplateRef);
  /**
   * The name is the same in every language, so it serves as track key and as data-state, while the
   * title is translated. The disabled state counts as filled too, and only the wrong one carries
   * an error.
   */
  protected readonly states = computed(() => {
    const { states, required } = this.texts();
    return [
      { name: 'empty', title: states.empty, filled: false, error: '', disabled: false },
      { name: 'filled', title: states.filled, filled: true, error: '', disabled: false },
      { name: 'wrong', title: states.wrong, filled: false, error: required, disabled: false },
      { name: 'disabled', title: states.disabled, filled: true, error: '', disabled: true },
    ];
  });
}
