import { entryOf, expirationTime, isExpired, isExpiringKey } from './storage-entry';

describe('expiry of cached data', () => {
  it.each([
    ['workorder:list:PENDING', true],
    ['workOrder:retain:workOrder:chips', true],
    ['schedule:dot:2026', true],
    ['workorder:unsyncContent', false],
    ['ePatrol:routeScheduleList', false],
    ['stokeTake:list', false],
  ])('%s expires: %s', (key, expires) => expect(isExpiringKey(key)).toBe(expires));

  it('keeps a value that is exactly 7 days old', () => {
    const entry = entryOf('cached');
    expect(isExpired(entry, entry.db_timestamp + expirationTime)).toBe(false);
    expect(isExpired(entry, entry.db_timestamp + expirationTime + 1)).toBe(true);
  });

  it('takes a value without its time for an old one', () =>
    expect(isExpired(['bare'], Date.now())).toBe(true));
});
