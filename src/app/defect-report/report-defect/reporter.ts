import { getLocalItem, getLocalRecord, setLocalItem } from '../../core/settings/local-item';
import type { SiteOption } from '../places/defect-places';

/** Whoever reports. */
export interface Reporter {
  readonly staffName: string;
  readonly staffNo: string;
  readonly contactNo: string;
  readonly email: string;
  readonly department: string;
  /** The office, as the only entry; empty until it is known. */
  readonly mo: readonly SiteOption[];
}

export const nobody: Reporter = {
  staffName: '',
  staffNo: '',
  contactNo: '',
  email: '',
  department: '',
  mo: [],
};

const KEY = 'defect-report-form-item';
const OWNER = `${KEY}-user`;

type UserId = string | number | undefined;

/** Who reported last from this device, if it was the same user; without a sign-in, if it was somebody without one. */
export function cachedReporter(userId: UserId): Reporter | undefined {
  const reporter = getLocalItem(OWNER) === String(userId ?? '') && getLocalRecord<Reporter>(KEY);
  const isAnybody = !!reporter && Object.values(reporter).some((value) => value.length);
  return isAnybody ? { ...nobody, ...reporter } : undefined;
}

export function cacheReporter(reporter: Reporter, userId: UserId): void {
  setLocalItem(KEY, JSON.stringify(reporter));
  setLocalItem(OWNER, String(userId ?? ''));
}

/** The reporter with what the address says of them; an empty parameter says nothing. */
export function withAddress(reporter: Reporter, query: Pick<URLSearchParams, 'get'>): Reporter {
  return {
    staffName: query.get('displayName') || reporter.staffName,
    staffNo: query.get('staffNo') || reporter.staffNo,
    contactNo: query.get('contactNo') || reporter.contactNo,
    email: query.get('email') || reporter.email,
    department: query.get('department') || reporter.department,
    mo: reporter.mo,
  };
}
