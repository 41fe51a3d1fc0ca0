import { Subject } from 'rxjs';
import { dayChange } from './day-change';

it('reports each new day once, also one that began while the device slept', () => {
  vi.useFakeTimers({ now: new Date('2027-01-04T23:59:45') });
  const resumed = new Subject<void>();
  const days: string[] = [];
  const following = dayChange(resumed).subscribe((day) => days.push(day));
  vi.advanceTimersByTime(10_000);
  expect(days).toEqual([]);
  vi.advanceTimersByTime(60_000);
  expect(days).toEqual(['Tue Jan 05 2027']);
  vi.setSystemTime(new Date('2027-01-06T07:00:00'));
  resumed.next();
  expect(days).toHaveLength(2);
  following.unsubscribe();
  vi.useRealTimers();
});
