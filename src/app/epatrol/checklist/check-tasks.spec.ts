import type { PatrolCheckTask } from '../patrol-data';
import { answeredTasks, canSubmit, isOutOfRange } from './check-tasks';

const task = (responseType: string, fields: Partial<PatrolCheckTask> = {}): PatrolCheckTask => ({
  description: 'Lights',
  responseType,
  ...fields,
});
const options = (...checked: boolean[]) => checked.map((checked) => ({ description: 'Yes', checked }));

describe('a checklist', () => {
  it.each<[name: string, task: PatrolCheckTask, isAnswered: boolean]>([
    ['that asks for nothing', task('No response required'), true],
    ['without a text', task('Text Input'), false],
    ['with the text 0', task('Text Input', { checkResult: '0' }), true],
    [
      'with none of two boxes ticked',
      task('Checkboxs', { patrolCheckTaskOptions: options(false, false) }),
      false,
    ],
    ['with one ticked', task('Checkboxs', { patrolCheckTaskOptions: options(false, true) }), true],
    ['whose choice has no options', task('Multiple Choice', { patrolCheckTaskOptions: [] }), true],
    ['with a number out of range', task('Numeric Input', { checkResult: '100000' }), false],
  ])('%s can be submitted: %#', (_, task, isAnswered) => {
    expect(canSubmit([task])).toBe(isAnswered);
  });

  it.each<[number: string, min: number | undefined, max: number | undefined, isOut: boolean]>([
    ['0', undefined, undefined, false],
    ['99999', 0, 0, false],
    ['100000', undefined, undefined, true],
    ['-1', undefined, undefined, true],
    ['5', 5, 10, false],
    ['10', 5, 10, false],
    ['10.5', 5, 10, true],
    ['', 5, 10, false],
  ])('takes %s between %s and %s as out of range: %s', (checkResult, minValue, maxValue, isOut) => {
    expect(isOutOfRange(task('Numeric Input', { checkResult, minValue, maxValue }))).toBe(isOut);
  });

  it('keeps the chosen options alone, and no ids', () => {
    const patrolCheckTaskOptions = [
      { id: 1, description: 'Yes', optionType: 'YN', checked: true },
      { id: 2, description: 'No', optionType: 'YN' },
    ];
    const [answered] = answeredTasks([task('Multiple Choice', { deleted: false, patrolCheckTaskOptions })]);
    expect(answered.patrolCheckTaskOptions).toEqual([
      { deleted: false, checked: true, optionType: 'YN', checkResult: 'Yes', description: 'Yes' },
    ]);
  });
});
