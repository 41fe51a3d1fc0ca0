/**
 * `ON_DAY=2027-05-03T23:50 npx playwright test` runs the tests as if that moment had come, at the sites: in this process,
 * with its back end, and in the browser. A test passes on any day.
 */
const day = process.env['ON_DAY'];

export const milliseconds = day ? Date.parse(`${day.padEnd(16, 'T12:00')}+08:00`) - Date.now() : 0;

/** Runs here and in the page. */
export function turnClock(by: number): void {
  const now = Date.now;
  globalThis.Date = new Proxy(Date, {
    construct: (date, values, target) =>
      Reflect.construct(date, values.length ? values : [now() + by], target) as Date,
    get: (date, key) => (key === 'now' ? () => now() + by : (Reflect.get(date, key) as unknown)),
  });
}

if (milliseconds) turnClock(milliseconds);
