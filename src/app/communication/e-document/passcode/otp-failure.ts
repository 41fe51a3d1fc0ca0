import { type ApiError, endsSession, isOutage } from '../../../core/requests/api-error';
import { ServerCode } from '../../../core/requests/server-code';

/** The server names no phone that belongs to the staff number. */
const unknownStaff = ['10013', '10014'];

/** Why no passcode was sent. "other" is what can happen to every request. */
export type OtpFailure =
  { readonly kind: 'staff' | 'other' } | { readonly kind: 'limit'; readonly time: string };

export function otpFailureOf({ code, message }: ApiError): OtpFailure {
  if (unknownStaff.includes(code)) return { kind: 'staff' };
  // "Too many requests, please wait 30 minutes"
  if (code === ServerCode.TooManyPasscodes) return { kind: 'limit', time: /\d+/.exec(message)?.[0] ?? '' };
  return { kind: 'other' };
}

/** Whether the server has looked at a passcode and said no. */
export const isRefusal = (failure: ApiError): boolean => !isOutage(failure) && !endsSession(failure);

/** For the translation. Only the server can tell that no passcode will do any more: it then says what helps. */
export const refusalText = ({ message, description }: ApiError): string =>
  description && description !== message ? description : 'OTP.INCORRECT_PASSCODE';
