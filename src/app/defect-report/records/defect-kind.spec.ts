import texts from '../../../assets/i18n/en.json';
import { kindOf, moduleTypeOf, permissionOf, textOf, typeTables } from './defect-kind';

describe('the two kinds of report', () => {
  it.each([
    [true, 'PRC', 'DEFECT_TYPE_SAFETY', 'DEFECT', 'OVK_OP:rDefectEditHist'],
    [false, 'HK', 'DEFECT_TYPE_NON_SAFETY', 'PATROL', 'OVK_OP:rGeneralDefectEditHist'],
    [false, 'PRC', 'DEFECT_TYPE_NON_SAFETY.PRC', 'PATROL', 'OVK_OP:rGeneralDefectEditHist'],
  ])('urgent %s at a %s site: %s, %s, %s', (urgent, region, table, moduleType, permission) => {
    expect(typeTables[kindOf(urgent, region)]).toBe(table);
    expect(moduleTypeOf(urgent)).toBe(moduleType);
    expect(permissionOf(urgent, 'OVK_OP:rDefectEditHist')).toBe(permission);
  });

  it('have a text of their own wherever the dictionary has two', () => {
    const sections = texts as unknown as Record<string, Record<string, string>>;
    const known = (key: string) => {
      const [section, name] = key.split('.');
      return sections[section][name];
    };
    expect(textOf(true, 'DEFECT_REPORT.DEFECT_TYPE')).toBe('DEFECT_REPORT.DEFECT_TYPE');
    for (const key of [
      'DEFECT_TYPE',
      'DEFECT_DETAILS',
      'CONFIRM_TO_LEAVE',
      'REPORT_ANOTHER',
      'CANCEL_DEFECT',
      'SIMILAR_TITLE',
      'DEFECT_CLOSED',
    ])
      expect(known(textOf(false, `DEFECT_REPORT.${key}`)), key).toBeTruthy();
  });
});
