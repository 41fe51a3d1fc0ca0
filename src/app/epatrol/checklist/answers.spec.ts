import type { PatrolCheckTask } from '../patrol-data';
import { answersOf, choicesOf } from './answers';

const UNKNOWN = 'STARTPATROL.OUT OF USE';
const translate = { instant: (key: string) => (key === UNKNOWN ? key : `(${key})`) };

describe('the answers of a checklist', () => {
  it.each<[string, Partial<PatrolCheckTask>, string[]]>([
    [
      'Checkboxs',
      {
        patrolCheckTaskOptions: [
          { checked: true, optionType: 'YN', description: 'Yes' },
          { optionType: 'YN', description: 'No' },
          { checked: true, optionType: 'NA', description: 'Normal' },
          { checked: true, optionType: 'NA', description: 'Out of use' },
          { checked: true, description: 'Door closer' },
        ],
      },
      ['(COMMON.YES)', '(STARTPATROL.NORMAL)', 'Out of use', 'Door closer'],
    ],
    ['Multiple Choice', {}, []],
    ['Numeric Input', { checkResult: 0 }, ['0']],
    ['Text Input', {}, ['']],
    ['No response required', { checkResult: 'x' }, []],
  ])('for a task of the type %s, %o: %o', (responseType, fields, texts) => {
    const answers = answersOf({ description: '', responseType, ...fields }, translate);
    expect(answers.map(({ text }) => text)).toEqual(texts);
  });

  it('are offered one by one before any is given', () => {
    const task = (responseType: string): PatrolCheckTask => ({
      description: '',
      responseType,
      patrolCheckTaskOptions: [
        { optionType: 'YN', description: 'Yes', checked: true },
        { description: 'Later' },
      ],
    });
    expect(choicesOf(task('Checkboxs'), translate)).toEqual([
      { icon: 'check_box_outline_blank', text: '(COMMON.YES)' },
      { icon: 'check_box_outline_blank', text: 'Later' },
    ]);
    expect(choicesOf(task('Text Input'), translate)).toEqual([]);
  });
});
