import { NoAnswer } from '../../../core/requests/api-error';
import { isRefusal, otpFailureOf, refusalText } from './otp-failure';

const failure = (code: string, message = '') => ({ code, message, description: '', status: 400 });

it.each([
  [failure('10013'), { kind: 'staff' }],
  [failure('10014'), { kind: 'staff' }],
  [failure('10015', 'Wait 30 minutes (limit 5)'), { kind: 'limit', time: '30' }],
  [failure('40001'), { kind: 'other' }],
])('no passcode is sent: %o', (answer, expected) => {
  expect(otpFailureOf(answer)).toEqual(expected);
});

it.each([
  ['a refusal', failure('10016'), true],
  ['no answer', new NoAnswer('Unknown Error'), false],
  ['a server out of order', { ...failure('0'), status: 503 }, false],
  ['an expired session', failure('10003'), false],
])('whether %s makes a passcode incorrect', (_, answer, expected) => {
  expect(isRefusal(answer)).toBe(expected);
});

it.each([
  ['is wrong', 'Passcode incorrect', 'OTP.INCORRECT_PASSCODE'],
  ['will never do', 'Please ask for a new passcode.', 'Please ask for a new passcode.'],
])('a passcode that %s', (_, description, text) => {
  expect(refusalText({ code: '10016', message: 'Passcode incorrect', description })).toBe(text);
});
