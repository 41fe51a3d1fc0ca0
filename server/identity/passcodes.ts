import { randomUUID } from 'node:crypto';
import { ApiError } from '../api-error.ts';
import type { Clock } from '../clock.ts';

/** Stands in for the text message: every phone gets this one. */
export const passcode = '123456';

const triesPerPasscode = 3;
const requestsPerNumber = 5;
const waitingMinutes = 5;

/** Passcodes asked for by phone number. Each answer to a wrong one opens the next try. */
export class Passcodes {
  private readonly clock: Clock;
  private readonly tries = new Map<string, { phone: string; left: number }>();
  private readonly requests = new Map<string, number[]>();

  constructor(clock: Clock) {
    this.clock = clock;
  }

  clear(): void {
    this.tries.clear();
    this.requests.clear();
  }

  /** Sends a passcode and gives the session in which it can be answered. */
  send(phone: string): string {
    const since = this.clock.now() - waitingMinutes * 60_000;
    const recent = (this.requests.get(phone) ?? []).filter((time) => time > since);
    if (recent.length >= requestsPerNumber) {
      throw new ApiError(400, '10015', `Too many requests, please wait ${waitingMinutes} minutes`);
    }
    this.requests.set(phone, [...recent, this.clock.now()]);
    return this.open(phone, triesPerPasscode);
  }

  /** Null when the passcode is right, else the session for the next try. */
  check(phone: string, session: string, answer: string): string | null {
    const current = this.tries.get(session);
    this.tries.delete(session);
    if (!current || current.phone !== phone) {
      throw new ApiError(400, '10016', 'Passcode invalid', 'Please ask for a new passcode.');
    }
    if (answer === passcode) {
      this.requests.delete(phone);
      return null;
    }
    return this.open(phone, current.left - 1);
  }

  private open(phone: string, left: number): string {
    const session = randomUUID();
    if (left > 0) this.tries.set(session, { phone, left });
    return session;
  }
}
