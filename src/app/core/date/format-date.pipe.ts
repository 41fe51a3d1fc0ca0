import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DateService } from './date.service';
import { type DateInput } from './dayjs';

@Pipe({ name: 'formatDate' })
export class FormatDatePipe implements PipeTransform {
  private readonly dates = inject(DateService);

  transform(date: DateInput, pattern = 'YYYY-MM-DD HH:mm'): string {
    return this.dates.formatDate(date, pattern);
  }
}
