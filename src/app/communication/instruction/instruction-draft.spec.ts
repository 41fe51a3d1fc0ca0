import { errorsOf, type InstructionDraft, newDraft } from './instruction-draft';

const now = new Date('2027-01-04T09:00:30');
const REQUIRED = 'COMMON.FIELD_REQUIRED';
const good: InstructionDraft = {
  ...newDraft(now),
  priority: 'h',
  zhTitle: '標題',
  zhDesc: '內容',
  tags: [1],
  category: 'Harbour View Centre',
  buildings: [11],
};

it.each<[string, Partial<InstructionDraft>, object]>([
  ['one language is enough', {}, {}],
  [
    'without any text',
    { zhTitle: '', zhDesc: '' },
    {
      engTitle: 'INSTRUCTION.PLEASE_INPUT_AT_LEAST_ONE_OF_THE_TITLE',
      zhTitle: 'INSTRUCTION.PLEASE_INPUT_AT_LEAST_ONE_OF_THE_TITLE',
    },
  ],
  ['a title without its description', { engTitle: 'Title' }, { engDesc: REQUIRED }],
  ['a description without its title', { zhTitle: '' }, { zhTitle: REQUIRED }],
  ['blanks for a title', { zhTitle: '  ' }, { zhTitle: REQUIRED }],
  ['too many tags', { tags: [1, 2, 3, 4] }, { tags: 'INSTRUCTION.PLEASE_SELECT_TAGS' }],
  [
    'an expiry that has passed',
    { expiry: new Date('2027-01-04T09:00') },
    { expiry: 'INSTRUCTION.MUST_BE_FUTURE_TIME' },
  ],
  ['a deadline at the expiry', { requireAck: true, ackDeadline: newDraft(now).expiry }, {}],
  [
    'a deadline after the expiry',
    { requireAck: true, ackDeadline: new Date('2027-01-11T09:01') },
    { ackDeadline: 'INSTRUCTION.SHOULD_BE_EARLIER_THAN_EXPIRY_TIME' },
  ],
  ['no deadline where one is needed', { requireAck: true }, { ackDeadline: REQUIRED }],
  ['an old deadline that nobody asks for', { ackDeadline: new Date('2026-01-01T09:00') }, {}],
  ['a category without buildings', { buildings: [] }, { buildings: REQUIRED }],
  ['no category', { category: null, buildings: [] }, { category: REQUIRED }],
])('%s', (_, fields, errors) => {
  expect(errorsOf({ ...good, ...fields }, now)).toEqual(errors);
});
