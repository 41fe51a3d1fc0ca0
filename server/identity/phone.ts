/*
 * Signs people in by phone in two steps: `/login` sends a passcode to a known number and gives a
 * session, and `/sms/authentication` swaps session and passcode for tokens. Each session serves
 * one answer, so after a wrong one the client has to go on with the session from that reply.
 */
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';

interface Phone {
  phoneNoRegionCode: string;
  phoneNo: string;
}

/** Sign-in by phone number and passcode: ends with the same kind of tokens as the company account. */
export function phoneSignIn(service: FastifyInstance, backEnd: BackEnd): void {
  const { passcodes, sessions } = backEnd;

  const ownerOf = ({ phoneNoRegionCode, phoneNo }: Phone) =>
    backEnd.records.accounts.find(
      ({ regionCode, contactNo }) => regionCode === phoneNoRegionCode && contactNo === phoneNo,
    );

  service.post<{ Body: Phone }>('/login', ({ body }) => {
    if (!ownerOf(body)) throw new ApiError(400, '10011', 'Unknown phone number');
    return { data: { session: passcodes.send(numberOf(body)) } };
  });

  service.post<{ Body: Phone & { otp: string; session: string } }>('/sms/authentication', ({ body }) => {
    const nextTry = passcodes.check(numberOf(body), body.session, body.otp);
    if (nextTry) return { status: 'FAIL', data: { session: nextTry } };
    // The session is tied to a number, not to an account, so the owner is looked up again.
    const account = ownerOf(body);
    if (!account) throw new ApiError(400, '10011', 'Unknown phone number');
    return { status: 'SUCCESS', data: sessions.begin(account.loginName) };
  });
}

/**
 * The key for `passcodes`, such as "852 123". Sending and checking must build it alike, or `check`
 * refuses the session.
 */
function numberOf({ phoneNoRegionCode, phoneNo }: Phone): string {
  return `${phoneNoRegionCode} ${phoneNo}`;
}
