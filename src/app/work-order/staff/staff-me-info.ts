import type { StaffId } from '../order/work-order';

/** The signed-in user as staff of the work-order system: position i of each list belongs to one site. */
export interface StaffMeInfo {
  readonly staffNo: string;
  readonly tradeCode: string;
  readonly staffId: readonly StaffId[];
  readonly siteCode: readonly string[];
  readonly userIDs: readonly (string | number)[];
}

export const nobody: StaffMeInfo = { staffNo: '', tradeCode: '', staffId: [], siteCode: [], userIDs: [] };

/** What the server knows about the user, one row for each site. */
export interface StaffMe {
  readonly staffNo: string;
  readonly staff:
    | readonly {
        readonly staffID: StaffId;
        readonly siteCode: string;
        readonly userID: string | number;
        readonly tradeCode: string;
      }[]
    | null;
}

/** The user's staff id at a site; undefined where they don't work. */
export function staffIdAt(siteCode: string, { staffId, siteCode: sites }: StaffMeInfo): StaffId | undefined {
  return staffId[sites.indexOf(siteCode)];
}
