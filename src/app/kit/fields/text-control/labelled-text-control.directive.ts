import { _IdGenerator } from '@angular/cdk/a11y';
import { computed, Directive, inject, input, signal } from '@angular/core';
import type { IonInput } from '@ionic/angular/ion-input';
import { TquiTextControl } from './text-control.directive';

/** What the input and the textarea field share: a label that makes room for the text, and an error line. */
@Directive()
export abstract class TquiLabelledTextControl extends TquiTextControl {
  readonly label = input('');
  readonly name = input('');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly errorMessage = input<string | null>();

  protected readonly isFocused = signal(false);
  protected readonly isFloating = computed(() => this.isFocused() || !!this.text());
  /** Not in one line with the label. */
  protected readonly shownPlaceholder = computed(() =>
    !this.label() || this.isFloating() ? this.placeholder() : '',
  );

  private readonly ids = inject(_IdGenerator);
  protected readonly labelId = this.ids.getId('tqui-field-label-');
  protected readonly noteId = this.ids.getId('tqui-field-note-');
}
