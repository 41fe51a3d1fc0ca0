import { everyDate } from '../english-date';
import { calendarWeek } from './calendar-week';

const week = (content: Partial<Parameters<typeof calendarWeek>[0]>) =>
  calendarWeek({
    anchor: new Date(2026, 11, 2, 15),
    monthPattern: 'MMMM YYYY',
    weekdaysText: [...'SMTWTFS'],
    selectedDate: null,
    activeDates: [],
    startDate: null,
    endDate: null,
    dateFilter: everyDate,
    ...content,
  });

describe('calendarWeek', () => {
  it('runs from Sunday and is titled by it', () => {
    const { days, title, range } = week({});
    expect(days.map(({ day }) => day)).toEqual(['29', '30', '01', '02', '03', '04', '05']);
    expect(title).toBe('November 2026');
    expect(range).toEqual({ startDate: new Date(2026, 10, 29), endDate: new Date(2026, 11, 5) });
  });

  it('stops at the week that holds a bound, and greys the days beyond it', () => {
    const beyond = (content: Parameters<typeof week>[0]) => {
      const { days, isPreviousDisabled, isNextDisabled } = week(content);
      return [isPreviousDisabled, isNextDisabled, days.filter(({ disabled }) => disabled).length];
    };
    expect(beyond({ startDate: new Date(2026, 10, 29, 18), endDate: new Date(2026, 11, 5) })).toEqual([
      true,
      true,
      0,
    ]);
    expect(beyond({ startDate: new Date(2026, 10, 28), endDate: new Date(2026, 11, 6) })).toEqual([
      false,
      false,
      0,
    ]);
    expect(beyond({ startDate: new Date(2026, 11, 1) })).toEqual([true, false, 2]);
    expect(beyond({ dateFilter: (date) => date.getDay() > 0 })).toEqual([false, false, 1]);
  });
});
