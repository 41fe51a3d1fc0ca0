import { Service } from '@angular/core';
import { Subject } from 'rxjs';
import { ServerCode } from '../requests/server-code';

/** The pages that keep the user out of the whole app, and what the server says as long as they have to. */
const REASONS: Readonly<Record<string, string>> = {
  maintenance: ServerCode.Maintenance,
  outOfDate: ServerCode.OutOfDate,
  noAccessToModules: ServerCode.NoModules,
  [ServerCode.NoApplication]: ServerCode.NoApplication,
};

/** Undefined for an error page that concerns only what was asked for. */
export const reasonOf = (page: string): string | undefined =>
  Object.hasOwn(REASONS, page) ? REASONS[page] : undefined;

/** Tells when such a page has slid away: the one before can ask anew for what it could not load. */
@Service()
export class Readmission {
  readonly happened = new Subject<void>();
}
