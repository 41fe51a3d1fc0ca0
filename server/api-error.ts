import { randomUUID } from 'node:crypto';

/** A refusal as the app understands it: the status, and a body whose code the app acts on. */
export class ApiError extends Error {
  readonly status: number;
  readonly code: string;
  readonly description: string;

  constructor(status: number, code: string, message: string, description = message) {
    super(message);
    this.status = status;
    this.code = code;
    this.description = description;
  }
}

/** The refusals that the app settles in one place for every request. */
export const refusals = {
  sessionExpired: () => new ApiError(401, '10003', 'Session expired', 'Please sign in again.'),
  noRight: () => new ApiError(403, '10002', 'Restricted access', 'You have no right to do this.'),
  notAvailable: () =>
    new ApiError(404, '10005', 'Content not available', 'It may have been deleted or has expired.'),
  outOfDate: () => new ApiError(400, '50002', 'App out of date', 'Please install the newest version.'),
};

/** Refuses a change that was made on an older version of the record than the one held now. */
export function requireVersion(record: { version: number }, sent: unknown): void {
  if (Number(sent) !== record.version) {
    throw new ApiError(409, '30010', 'Record changed', 'Somebody else changed it meanwhile. Please reload.');
  }
}

export function errorBody(error: Pick<ApiError, 'code' | 'message' | 'description'>, now: number) {
  const { code, message, description } = error;
  return { code, message, description, traceId: randomUUID(), timestamp: new Date(now).toISOString() };
}
