/*
 * Shows a searchable dropdown with 200 options in the four field states. The options are built
 * from the sample texts of the current language, and a pick in any of the cards puts its label in
 * the one output below them.
 */
import { Component, computed, signal } from '@angular/core';
import { TquiDropdownModule } from '../../kit/fields/dropdown/tqui-dropdown.module';
import { FieldStatesComponent } from './field-states.component';
import { sampleTexts } from './sample-texts';

@Component({
  selector: 'app-gallery-dropdown',
  imports: [FieldStatesComponent, TquiDropdownModule],
  template: `
    <app-field-states>
      <ng-template let-state>
        <tqui-dropdown
          [label]="texts().label"
          [placeholder]="texts().placeholder"
          [options]="rooms()"
          [selectedKey]="state.filled ? 3 : undefined"
          [showSearchBar]="true"
          [searchPlaceholder]="texts().search"
          [errorMessage]="state.error"
          [disabled]="state.disabled"
          (selectionChanged)="chosen.set($event.option.label)"
        />
      </ng-template>
    </app-field-states>
    <output>{{ chosen() }}</output>
  `,
})
export class DropdownSectionComponent {
  protected readonly texts = sampleTexts();
  protected readonly chosen = signal('');
  protected readonly rooms = computed(() => {
    const { buildings, trades } = this.texts();
    // Labels cycle through the buildings and count from 1, so index 3, the key preselected when
    // filled, is the fourth building followed by 4. An index divisible by 3 has no description;
    // index 4 is disabled and is described by the fifth trade.
    return Array.from({ length: 200 }, (_, index) => ({
      key: index,
      label: buildings[index % buildings.length] + ' ' + (index + 1),
      description: index % 3 ? trades[index % trades.length] : undefined,
      disabled: index === 4,
    }));
  });
}
