import type { PatroledRoute } from './patrol-data';

/** Options as floors are read: 1, 2, 10, then B1, G. */
export function sortNumString<Option extends object>(
  options: readonly Option[],
  field: keyof Option,
): Option[] {
  const isNumber = (option: Option) => !Number.isNaN(Number(option[field]));
  const numbers = options.filter(isNumber).sort((a, b) => Number(a[field]) - Number(b[field]));
  const texts = options.filter((option) => !isNumber(option));
  return [...numbers, ...texts.sort((a, b) => compareTexts(String(a[field]), String(b[field])))];
}

/** By character codes, whatever the language. */
export const compareTexts = (a: string, b: string): number => Number(a > b) - Number(a < b);

/** "59s", "1m0s", "62m5s". */
export function setTimeFormat(seconds: number): string {
  return seconds < 60 ? `${seconds}s` : `${Math.floor(seconds / 60)}m${seconds % 60}s`;
}

/** From the `scheduleListId` "12-05_03_2027-08:30", "05-03-2027 08:30"; empty without one. */
export function plannedTime(scheduleListId = ''): string {
  const [, day, time] = scheduleListId.split('-');
  return day && time ? `${day.replaceAll('_', '-')} ${time}` : '';
}

/** On a device that guards share, the one who has given a name at the start. */
export const patrolledBy = ({ staffName, userName }: Pick<PatroledRoute, 'staffName' | 'userName'>): string =>
  staffName || userName;

/** From "05-03-2027 08:30:00", "2027-03-05 08:30:00", which sorts by time. */
export function yearFirst(time = ''): string {
  return time.replace(/^(\d+)-(\d+)-(\d+)/, '$3-$2-$1');
}
