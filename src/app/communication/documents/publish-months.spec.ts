import type { DateOption } from '../../kit/fields/date-select/date-select-option';
import { isInOrder, monthOf, publishFromOf, publishMonths, publishToOf } from './publish-months';

const month = (year: number, number: number): DateOption => ({
  type: 'date',
  value: new Date(year, number - 1, 2),
});

it('offers the months from this one back to February of the year before last', () => {
  const [any, newest, ...rest] = publishMonths(new Date(2026, 11, 20));
  expect(any).toMatchObject({ key: 'any' });
  expect([newest, rest.at(-1), rest.length]).toEqual([month(2026, 12), month(2024, 2), 34]);
});

it('names a month by instants within it, and finds it again', () => {
  const march = month(2026, 3);
  for (const bound of [publishFromOf(march), publishToOf(march)]) {
    expect(bound).toMatch(/^2026-03-\d\dT\d\d:00:00\.000Z$/);
    expect(monthOf(bound)).toEqual(march);
  }
});

it('takes months in their order, the same one twice too', () => {
  const [march, may] = [month(2026, 3), month(2026, 5)];
  expect([
    isInOrder(march, may),
    isInOrder(may, may),
    isInOrder(may, march),
    isInOrder(undefined, march),
  ]).toEqual([true, true, false, true]);
});
