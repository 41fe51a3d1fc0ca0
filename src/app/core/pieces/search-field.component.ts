import { Component, input, model, output, viewChild } from '@angular/core';
import { TquiSearchBarComponent } from '../../kit/fields/search-bar/tqui-search-bar.component';

/** A search box that reports its text only when the user sends it off. What is marked `tquiSuffix` stands at its end. */
@Component({
  selector: 'app-search-field',
  imports: [TquiSearchBarComponent],
  template: `
    <tqui-search-bar
      #bar
      [placeholder]="placeholder()"
      [value]="value()"
      [maxlength]="maxlength()"
      (valueChanged)="value.set(bar.value())"
      (valueClear)="clear()"
      (keydown)="onKey($event)"
    >
      <ng-content select="[tquiSuffix]" ngProjectAs="[tquiSuffix]" />
    </tqui-search-bar>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class SearchFieldComponent {
  private readonly bar = viewChild.required(TquiSearchBarComponent);

  readonly placeholder = input.required<string>();
  readonly maxlength = input<number>();
  readonly value = model('');

  readonly submitted = output<string>();
  readonly cleared = output();

  focus(): void {
    void this.bar().focus();
  }

  protected clear(): void {
    this.value.set('');
    this.cleared.emit();
  }

  protected onKey(event: KeyboardEvent): void {
    // Unlike `key`, the code tells an Enter that only ends the composition of Chinese characters.
    if (event.keyCode !== 13) return;
    void this.bar().blur();
    this.submitted.emit(this.value());
  }
}
