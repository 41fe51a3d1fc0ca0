import { passwordProblem } from './kiosk-password';

it.each([
  ['12345678', '12345678', '', ''],
  ['1234567', '1234567', 'SIX_CHARACTERS', 'SIX_CHARACTERS'],
  ['12345678', '12345679', '', 'PASSWORD_INCONSISTENT'],
  ['12345678', '1234', '', 'SIX_CHARACTERS'],
  ['1234567巡', '1234567巡', 'CORRECT_PASSWORD', 'CORRECT_PASSWORD'],
])('the password %s, repeated as %s', (password, repeated, ...problems) =>
  expect([passwordProblem(password), passwordProblem(repeated, password)]).toEqual(
    problems.map((problem) => problem && `STARTPATROL.${problem}`),
  ),
);
