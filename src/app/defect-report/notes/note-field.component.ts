import { Component, computed, input, model, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiTextareaFieldComponent } from '../../kit/fields/textarea-field/tqui-textarea-field.component';
import { ImageUploadComponent } from '../photos/image-upload.component';

const LIMIT = 120;

/** A note with its photos, which stand in the `PhotoDraft` of the form around it. */
@Component({
  selector: 'app-note-field',
  imports: [ImageUploadComponent, TquiTextareaFieldComponent, TranslatePipe],
  template: `
    @let counter = 'DEFECT_REPORT.CHARACTERS' | translate: { number: value().length };
    <tqui-textarea-field
      #field
      enterkeyhint="enter"
      [rows]="3"
      [label]="'DEFECT_REPORT.NOTE' | translate"
      [placeholder]="placeholder() | translate"
      [value]="value()"
      [hint]="counter"
      [errorMessage]="isTooLong() ? counter : ''"
      (valueChanged)="value.set(field.value()); touched.emit()"
      (textareaFocused)="focused.emit()"
    />
    <app-image-upload />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class NoteFieldComponent {
  private readonly field = viewChild.required(TquiTextareaFieldComponent);

  readonly value = model.required<string>();
  /** I18n key. */
  readonly placeholder = input('');
  /** The user has typed. */
  readonly touched = output();
  readonly focused = output();

  protected readonly isTooLong = computed(() => this.value().length > LIMIT);

  /** Whether the note may be sent; otherwise the user gets back to it. */
  check(): boolean {
    if (this.isTooLong()) void this.field().focus();
    return !this.isTooLong();
  }
}
