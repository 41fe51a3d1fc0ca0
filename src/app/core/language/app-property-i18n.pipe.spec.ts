import { AppPropertyI18NPipe } from './app-property-i18n.pipe';

describe('appPropertyI18N', () => {
  const both = { engTitle: 'Typhoon', zhTitle: '颱風' };
  const english = { engTitle: 'Typhoon', zhTitle: '' };

  it.each([
    [both, 'en', false, 'Typhoon'],
    [both, 'tc', false, '颱風'],
    [english, 'sc', true, 'Typhoon'],
    [english, 'sc', false, ''],
    [both, 'fr', true, ''],
    [undefined, 'en', true, ''],
  ])('%o in "%s", fallback %s, reads "%s"', (record, language, fallback, text) =>
    expect(new AppPropertyI18NPipe().transform(record, language, 'Title', fallback)).toBe(text),
  );
});
