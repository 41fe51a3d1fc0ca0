import type { PatrolCheckTask } from '../patrol-records';
import { answersOf, changeTimeFormat, routeStatus, showStatus } from './patrol-item-texts';

const translate = { instant: (key: string) => `(${key})` };

describe('the texts of a patrol item', () => {
  it.each<[string, Partial<PatrolCheckTask>, string[]]>([
    [
      'Checkboxs',
      {
        patrolCheckTaskOptions: [
          { checked: true, optionType: 'YN', description: 'Yes' },
          { optionType: 'YN', description: 'No' },
          { checked: true, optionType: 'NA', description: 'Normal' },
          { checked: true, description: 'Door closer' },
        ],
      },
      ['(COMMON.YES)', '(STARTPATROL.NORMAL)', 'Door closer'],
    ],
    ['Multiple Choice', {}, []],
    ['Numeric Input', { checkResult: 0 }, ['0']],
    ['Text Input', {}, ['']],
    ['No response required', { checkResult: 'x' }, []],
  ])('for a task of the type %s, %o: %o', (responseType, fields, texts) => {
    const answers = answersOf({ description: '', responseType, ...fields }, translate);
    expect(answers.map(({ text }) => text)).toEqual(texts);
  });

  it('are empty for a status without a text, whatever was shown before', () => {
    expect(showStatus('AB').text).toBe('STARTPATROL.ABSENT');
    expect(showStatus('?')).toEqual({ icon: '', text: '', style: '' });
    expect(routeStatus('?')).toEqual({ text: '', style: '' });
    expect(routeStatus(undefined)).toEqual(routeStatus('IP'));
  });

  it.each([
    ['04-01-2027 08:33:20', '08:33:20'],
    ['', '-'],
    [undefined, '-'],
  ])('of the time "%s" is "%s"', (time, text) => expect(changeTimeFormat(time)).toBe(text));
});
