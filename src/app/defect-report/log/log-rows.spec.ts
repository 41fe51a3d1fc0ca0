import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import en from '../../../assets/i18n/en.json';
import { CodeTables } from '../../core/session/code-tables';
import { setUpCore } from '../../core/session/session.testing';
import type { DefectLog } from '../records/defect-records';
import { DefectSites } from '../places/defect-sites';
import { LogRows } from './log-rows';

const table = (code: string, value: string, description: string) => ({
  code,
  value,
  codeValue: value,
  active: true,
  displaySeq: 1,
  codeDescriptions: [{ lang: 'en-us', description }],
});
const site = (siteCode: string, label: string) => ({ key: 1, value: 1, label, siteCode });
const report = {
  urgent: false,
  buildingFloor: { buildingId: 1, description: '', building: { name: '', siteCode: 'HVC' } },
};
const me = { createdBy: { userId: 7, userDisplayName: 'Chan Ka Ming' } };
const somebody = { createdBy: { userId: 8, userDisplayName: '' }, userDisplayName: 'Winnie Lau' };

describe('the log of a report', () => {
  let rows: LogRows;

  beforeEach(async () => {
    const core = setUpCore();
    core.signIn({ userId: 7 });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', en);
    translate.use('en');
    const loaded = TestBed.inject(CodeTables).setCodeDescriptions();
    (await core.asked('param/codeDescription/all')).flush([
      table('DEFECT_TYPE_NON_SAFETY', 'DEFECT_TYPE_NON_SAFETY.LI', 'Lighting'),
      table('DEFECT_CANCELLATION_REASON', 'D', 'Repeats report ...'),
      table('DEFECT_COMPLETELATION_REASON', 'R', 'Repaired'),
    ]);
    await loaded;
    TestBed.inject(DefectSites).creatSiteByUrgent.set([site('HVC', 'Harbour'), site('KTP', 'Kestrel')]);
    rows = TestBed.inject(LogRows);
  });

  it.each<[Partial<DefectLog>, string, string]>([
    [
      { ...me, actionType: 'REPORTED', defectType: 'DEFECT_TYPE_NON_SAFETY.LI' },
      'Defect reported by You',
      'Lighting',
    ],
    [{ actionType: 'REPORTED', content: 'Dark' }, 'Defect reported by PMS User', 'Dark'],
    [{ ...somebody, actionType: 'PASS_TO', userId: 7 }, 'Winnie Lau passed to You', ''],
    [
      { ...me, actionType: 'ASSIGN_TO', assignedGroup: { name: 'Night shift' } },
      'You assigned to Night shift',
      '',
    ],
    [{ ...somebody, actionType: 'COMPLETED', reason: 'R' }, 'Completed by Winnie Lau', 'Repaired'],
    [{ ...me, actionType: 'COMPLETED', reason: 'O', content: 'New lamp' }, 'Completed by You', 'New lamp'],
    [{ ...somebody, actionType: 'CANCELLED', reason: 'D' }, 'Cancelled by Winnie Lau', 'Repeats report '],
    [
      {
        ...me,
        actionType: 'CANCELLED_FOR_LOCATION_UPDATED',
        buildingFloor: { building: { name: '', siteCode: 'KTP' } },
      },
      'Cancelled by You',
      'Change Site from Harbour to Kestrel',
    ],
  ])('tells %o', (entry, sentence, message) => {
    expect(rows.rowOf(entry as DefectLog, report)).toMatchObject({ sentence, message });
  });
});
