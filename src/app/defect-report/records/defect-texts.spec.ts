import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import en from '../../../assets/i18n/en.json';
import { CodeTables } from '../../core/session/code-tables';
import { setUpCore } from '../../core/session/session.testing';
import type { DefectListView, DefectLog, DefectLogType } from './defect-records';
import { DefectTables, judgeDefectTypeCodeKey } from './defect-tables';
import { DefectTexts, handleScrollNote } from './defect-texts';

const entry = (code: string, value: string, texts: Record<string, string>) => ({
  code,
  value,
  codeValue: code.startsWith('DEFECT_TYPE') ? `${code}.${value}` : value,
  active: true,
  displaySeq: 1,
  codeDescriptions: Object.entries(texts).map(([lang, description]) => ({ lang, description })),
});

const report = {
  status: 'N',
  urgent: false,
  defectType: 'DEFECT_TYPE_NON_SAFETY.PRC.DO',
  reportTime: new Date(Date.now() - 5 * 60_000).toISOString(),
} as DefectListView;

describe('texts of defects', () => {
  let core: ReturnType<typeof setUpCore>;
  let tables: DefectTables;
  let texts: DefectTexts;

  beforeEach(() => {
    core = setUpCore();
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', en);
    translate.use('en');
    tables = TestBed.inject(DefectTables);
    texts = TestBed.inject(DefectTexts);
  });

  const load = async () => {
    const loaded = TestBed.inject(CodeTables).setCodeDescriptions();
    (await core.asked('param/codeDescription/all')).flush([
      entry('DEFECT_STATUS', 'N', { 'en-us': 'New', 'zh-hk': '新個案' }),
      entry('DEFECT_TYPE_NON_SAFETY', 'LI', { 'en-us': 'Lighting' }),
      entry('DEFECT_TYPE_NON_SAFETY.PRC', 'DO', { 'en-us': 'Door', 'zh-hk': '門' }),
      entry('DEFECT_CANCELLATION_REASON', 'D', { 'en-us': 'Duplicated with ... and ...' }),
    ]);
    await loaded;
  };

  it('come as soon as the tables do, and in the language of the moment', async () => {
    expect(texts.formatDefectCardModel(report)).toMatchObject({ statusDesc: '', defectTypeValue: '' });
    await load();
    expect(texts.formatDefectCardModel(report)).toMatchObject({
      statusDesc: 'New',
      defectTypeValue: 'Door',
      defectTypeIcon: 'sensor_door',
      publishDateTimeShow: '5m ago',
    });
    TestBed.inject(TranslateService).use('tc');
    expect(texts.formatDefectCardModel(report)).toMatchObject({
      statusDesc: '新個案',
      defectTypeValue: '門',
    });
    // An entry without a text in this language is no choice.
    expect(tables.getUrgentList(false, true, 'HK')).toEqual([]);
  });

  it('tell a cancelled duplicate by its reason, without the gap for the number', async () => {
    await load();
    const log = { actionType: 'CANCELLED', reason: 'D', content: 'typed' } as DefectLog;
    expect(texts.contentOf(log)).toBe('Duplicated with  and ...');
    expect(texts.contentOf({ ...log, reason: 'O' })).toBe('typed');
  });
});

describe('the banner of a report', () => {
  const logs = (...actions: DefectLogType[]) => actions.map((actionType) => ({ actionType }) as DefectLog);

  it.each([
    ['I', ['APPROVED', 'REJECTED'], 'REJECTED', true],
    ['I', ['REPORTED', 'APPROVED'], 'APPROVED', true],
    ['CP', ['COMPLETED'], 'COMPLETED', true],
    ['CA', ['REPORTED'], 'CANCELLED', false],
    ['N', ['REPORTED'], '', false],
  ] as const)('of status %s after %s leads to %s', (status, actions, actionType, canScroll) => {
    expect(handleScrollNote(status, logs(...actions))).toMatchObject({ actionType, canScroll });
  });
});

it.each([
  ['DEFECT_TYPE_NON_SAFETY.PRC.DO', 'PRC'],
  ['DEFECT_TYPE_NON_SAFETY.DL', 'HK'],
  ['DEFECT_TYPE_SAFETY.WE', 'NEARMISS'],
  ['OTHER', undefined],
])('takes %s for a type of %s', (type, family) => {
  expect(judgeDefectTypeCodeKey(type)).toBe(family);
});
