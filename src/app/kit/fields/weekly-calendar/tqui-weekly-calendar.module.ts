import { NgModule } from '@angular/core';
import { TquiWeeklyCalendarItemComponent } from './tqui-weekly-calendar-item.component';
import { TquiWeeklyCalendarComponent } from './tqui-weekly-calendar.component';

const pieces = [TquiWeeklyCalendarComponent, TquiWeeklyCalendarItemComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiWeeklyCalendarModule {}
