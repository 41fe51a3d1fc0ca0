/*
 * Shows a live search bar, a disabled one with a long value, and a counter in the four field
 * states. Typing and clearing both end in the search signal, which goes back to the bar as its
 * value, and the counter does the same through count.
 */
import { Component, signal } from '@angular/core';
import { TquiCounterModule } from '../../kit/fields/counter/tqui-counter.module';
import { TquiSearchBarModule } from '../../kit/fields/search-bar/tqui-search-bar.module';
import { FieldStatesComponent } from './field-states.component';
import { sampleTexts } from './sample-texts';

@Component({
  selector: 'app-gallery-search',
  imports: [FieldStatesComponent, TquiCounterModule, TquiSearchBarModule],
  template: `
    <tqui-search-bar
      [placeholder]="texts().search"
      [value]="search()"
      (valueChanged)="type($event)"
      (valueClear)="search.set('')"
    >
      <span tquiSuffix class="material-icons-outlined" aria-hidden="true">qr_code_scanner</span>
    </tqui-search-bar>
    <tqui-search-bar [placeholder]="texts().search" [value]="texts().buildings[3]" [disabled]="true" />

    <app-field-states>
      <ng-template let-state>
        <tqui-counter
          [min]="0"
          [max]="20"
          [value]="state.filled ? 20 : count()"
          [disabled]="state.disabled"
          (valueChanged)="count.set($event)"
        />
      </ng-template>
    </app-field-states>
  `,
  styles: `
    tqui-search-bar {
      margin-bottom: var(--space-3);
    }
  `,
})
export class SearchSectionComponent {
  protected readonly texts = sampleTexts();
  protected readonly search = signal('');
  /**
   * Shared by the empty and wrong cards, so they show the same number. The filled and disabled
   * cards are bound to 20, the maximum.
   */
  protected readonly count = signal(12);

  protected type(event: Event): void {
    // The browser sets currentTarget only while the event is being dispatched, so the value has to
    // be read right here. The cast relies on the listener sitting on an input element.
    this.search.set((event.currentTarget as HTMLInputElement).value);
  }
}
