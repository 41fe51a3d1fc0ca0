import { Component, input, ViewEncapsulation } from '@angular/core';
import type { CalendarDay } from './calendar-week';

/** One day of the strip. The calendar handles its taps. */
@Component({
  selector: 'tqui-weekly-calendar-item',
  template: `
    <span class="tqui-weekly-calendar-item__name">{{ item().dayName }}</span>
    <span class="tqui-weekly-calendar-item__day">{{ item().day }}</span>
    <span class="tqui-weekly-calendar-item__dot"></span>
  `,
  styleUrl: './tqui-weekly-calendar-item.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-weekly-calendar-item',
    '[class.tqui-weekly-calendar-item--selected]': 'item().selected',
    '[class.tqui-weekly-calendar-item--disabled]': 'item().disabled',
    '[class.tqui-weekly-calendar-item--active]': 'item().isActive',
  },
})
export class TquiWeeklyCalendarItemComponent {
  readonly item = input.required<CalendarDay>();
}
