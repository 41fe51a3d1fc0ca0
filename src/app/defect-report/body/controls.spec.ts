import type { DefectAction, DefectReport } from '../records/defect-records';
import { NO_CODES, optCodesOf } from '../steps/opt-codes';
import { type BodyControls, controlsOf } from './controls';

const everyAction: DefectAction[] = [
  'CANCEL',
  'APPROVE',
  'COMPLETE',
  'UPDATE',
  'REJECT',
  'CLOSE',
  'READ_LOG',
  'READ_DEFECT_EDIT_HIST',
];
const workOrder = { workOrderNo: '1', orderType: 'CM', status: 'A' };

/** The names of what is offered to somebody who may do everything, but for what a case changes. */
function offered(
  fields: Partial<DefectReport>,
  { isEdit = true, lacking = [] as string[] } = {},
): (keyof BodyControls)[] {
  const report = {
    status: 'N' as const,
    urgent: true,
    availableActions: everyAction,
    duplicatedDefectCount: 2,
    pmsSite: true,
    ...fields,
  };
  const optCodes = isEdit ? optCodesOf(report.urgent) : NO_CODES;
  const permissions = [...Object.values(optCodes), 'OVK_OP:rOverviewHis'].filter(
    (code) => !lacking.includes(code),
  );
  const controls = controlsOf(report, { isEdit, optCodes, permissions });
  return (Object.keys(controls) as (keyof BodyControls)[]).filter((name) => controls[name]).toSorted();
}

const always = ['passFromEmptyGroup', 'patrol', 'typeHistory'];
const sorted = (...names: string[]) => [...always, ...names].toSorted();

describe('what is offered for a report', () => {
  it.each<[string, Partial<DefectReport>, string[]]>([
    ['a new near miss', {}, ['editLocation', 'editType', 'similarReports']],
    ['a new general defect', { urgent: false }, ['editType', 'similarReports']],
    ['a new one with an order', { workOrder }, ['editLocation', 'editType', 'similarReports', 'workOrder']],
    [
      'one in progress',
      { status: 'I' },
      ['convert', 'duplicatedReports', 'editNotes', 'editType', 'followUp', 'notes', 'passTo', 'workOrder'],
    ],
    [
      'one in progress with an order',
      { status: 'I', workOrder },
      ['duplicatedReports', 'editNotes', 'editType', 'followUp', 'notes', 'passTo', 'workOrder'],
    ],
    [
      'one in progress elsewhere',
      { status: 'I', pmsSite: false, duplicatedDefectCount: 0 },
      ['editNotes', 'editType', 'followUp', 'notes', 'passTo'],
    ],
    ['a completed one', { status: 'CP' }, ['duplicatedReports', 'editNotes', 'followUp', 'notes', 'passTo']],
    ['a cancelled one', { status: 'CA' }, ['duplicatedReports', 'notes']],
    ['a closed one', { status: 'CL' }, ['duplicatedReports', 'followUp', 'notes']],
  ])('%s', (_name, fields, names) => expect(offered(fields)).toEqual(sorted(...names)));

  it('is what the server allows, too', () => {
    expect(offered({ availableActions: [] })).toEqual(['passFromEmptyGroup', 'patrol']);
    expect(offered({ status: 'I', availableActions: ['READ_LOG'] })).toEqual(
      ['duplicatedReports', 'followUp', 'notes', 'passFromEmptyGroup', 'patrol', 'workOrder'].toSorted(),
    );
  });

  it('asks for the right of its kind', () => {
    const lacking = ['OVK_OP:uDefect', 'OVK_OP:approveDefect', 'OVK_OP:cancelDefect', 'OVK_OP:rOverviewHis'];
    expect(offered({}, { lacking })).toEqual(['typeHistory']);
    expect(offered({ urgent: false }, { lacking: ['OVK_OP:uGeneralDefect'] })).toEqual(
      ['patrol', 'similarReports', 'typeHistory'].toSorted(),
    );
  });

  it('leaves history, conversion and patrol where a report is only shown', () => {
    expect(offered({ status: 'I' }, { isEdit: false })).toEqual(
      ['convert', 'followUp', 'notes', 'patrol', 'typeHistory', 'workOrder'].toSorted(),
    );
  });
});
