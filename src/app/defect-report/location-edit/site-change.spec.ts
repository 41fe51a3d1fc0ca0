import { type SiteChange, siteChangeOf } from './site-change';

describe('the type of a report that moves to another site', () => {
  it.each<[string, boolean, string | undefined, string, string, SiteChange]>([
    ['a near miss has one table', true, 'HK', 'HK', 'PRC', 'ownType'],
    ['within its region', false, 'HK', 'HK', 'HK', 'ownType'],
    ['to another region', false, 'HK', 'HK', 'PRC', 'asks'],
    ['to a second site there', false, 'HK', 'PRC', 'PRC', 'newType'],
    ['back to its region', false, 'HK', 'PRC', 'HK', 'ownType'],
    ['from a site that is not listed', false, undefined, '', 'HK', 'asks'],
  ])('%s', (_name, urgent, home, shown, picked, change) =>
    expect(siteChangeOf(urgent, home, shown, picked)).toBe(change),
  );
});
