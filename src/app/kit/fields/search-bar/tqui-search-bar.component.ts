import { _IdGenerator } from '@angular/cdk/a11y';
import { Component, inject, input, output, ViewEncapsulation } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconCloseComponent } from '../../core/svg-icon/tqui-svg-icons';
import { TQUI_FOCUSABLE } from '../focusable';
import { TquiTextControl } from '../text-control/text-control.directive';

/** The search box of lists and filters. The page empties `value` when the clear button is tapped. */
@Component({
  selector: 'tqui-search-bar',
  imports: [IonInput, TranslatePipe, TquiSvgIconCloseComponent],
  templateUrl: './tqui-search-bar.component.html',
  styleUrl: './tqui-search-bar.component.scss',
  encapsulation: ViewEncapsulation.None,
  providers: [{ provide: TQUI_FOCUSABLE, useExisting: TquiSearchBarComponent }],
  host: { class: 'tqui-search-bar', '[class.tqui-search-bar--disabled]': 'disabled()' },
})
export class TquiSearchBarComponent extends TquiTextControl {
  readonly type = input<IonInput['type']>('search');
  readonly name = input('');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly enterkeyhint = input<IonInput['enterkeyhint']>('search');
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  readonly autocorrect = input<'on' | 'off'>('off');

  readonly valueClear = output<Event>();
  readonly inputFocused = output<Event>();
  readonly inputBlurred = output<Event>();

  protected readonly labelId = inject(_IdGenerator).getId('tqui-search-label-');

  /** Pressing the clear button must not take the focus from the field: the keyboard would go down. */
  protected swallow(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
  }

  protected onRelease(event: Event): void {
    this.swallow(event);
    this.valueClear.emit(event);
    void this.focus();
  }

  /** The click after a release says nothing new; one without a pointer comes from a keyboard or a screen reader. */
  protected onClick(event: MouseEvent): void {
    if (event.detail === 0) this.onRelease(event);
    else this.swallow(event);
  }
}
