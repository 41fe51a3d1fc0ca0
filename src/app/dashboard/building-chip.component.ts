import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiChipComponent } from '../kit/fields/chip/tqui-chip.component';

/** Tells in how many buildings a dashboard counts, and opens their choice. */
@Component({
  selector: 'app-building-chip',
  imports: [TquiChipComponent, TranslatePipe],
  template: `
    <tqui-chip icon="arrow_drop_down" [isSelected]="count() > 0" (chipClick)="chipClick.emit()"
      >{{ (count() ? 'WORK_ORDER.BUILDING' : 'WORK_ORDER.ALL_BUILDINGS') | translate
      }}{{ count() ? ': ' + count() : '' }}</tqui-chip
    >
  `,
})
export class BuildingChipComponent {
  /** 0 for all. */
  readonly count = input.required<number>();
  readonly chipClick = output();
}
