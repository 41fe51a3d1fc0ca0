import type { Clock } from '../clock.ts';

export interface PublicHoliday {
  /** "DD-MM-YYYY". */
  holidayDate: string;
  region: 'HK' | 'PRC';
  deleted: boolean;
}

/** One in each region within the week, and one that was called off. */
export function makeHolidays(clock: Clock): PublicHoliday[] {
  const inDays = (days: number) => clock.at('12:00', days).slice(0, 10).split('-').reverse().join('-');
  return [
    { holidayDate: inDays(3), region: 'HK', deleted: false },
    { holidayDate: inDays(5), region: 'PRC', deleted: false },
    { holidayDate: inDays(0), region: 'HK', deleted: true },
  ];
}
