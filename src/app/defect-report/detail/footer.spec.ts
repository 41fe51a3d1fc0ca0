import type { DefectStatus } from '../../core/settings/enumerations';
import type { DefectAction } from '../records/defect-records';
import { optCodesOf } from '../steps/opt-codes';
import { footerOf } from './footer';

const everyAction: DefectAction[] = ['CANCEL', 'APPROVE', 'COMPLETE', 'UPDATE', 'REJECT', 'CLOSE'];

function offered(
  status: DefectStatus,
  availableActions = everyAction,
  lacking: string[] = [],
  urgent = true,
) {
  const held = Object.values(optCodesOf(urgent)).filter((code) => !lacking.includes(code));
  const { addNote, buttons, isEmpty } = footerOf({ status, urgent, availableActions }, held);
  const names = [...(addNote ? ['note'] : []), ...buttons.map(({ step }) => step)];
  expect(isEmpty).toBe(names.length === 0);
  return names.join();
}

describe('the footer of a report', () => {
  it.each([
    ['N', 'cancel,approve'],
    ['I', 'note,complete'],
    ['CP', 'note,reject,close'],
    ['CA', ''],
    ['CL', ''],
  ] as const)('offers with status %s: %s', (status, names) => expect(offered(status)).toBe(names));

  it('offers what the server allows', () => {
    expect(offered('I', ['UPDATE', 'CLOSE'])).toBe('note');
    expect(offered('N', ['READ_LOG'])).toBe('');
  });

  it('asks for the right of its kind', () => {
    expect(offered('N', everyAction, ['OVK_OP:cancelDefect'])).toBe('approve');
    expect(offered('N', everyAction, ['OVK_OP:cancelDefect'], false)).toBe('cancel,approve');
    expect(offered('CP', everyAction, ['OVK_OP:uDefect', 'OVK_OP:rejectDefect'])).toBe('close');
    expect(offered('CP', everyAction, ['OVK_OP:closeDefect', 'OVK_OP:rejectDefect'])).toBe('');
  });
});
