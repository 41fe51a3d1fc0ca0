import type { Company } from '../company.ts';

/** Somebody who follows up work orders. */
export interface Technician {
  staffNo: string;
  name: string;
  aamId: string;
  tradeCode: string;
  siteCodes: string[];
  /** Order types that the person may follow up. */
  orderTypes: string[];
}

const allTypes = ['A', 'B', 'C', 'OTH', 'CM', 'PM'];

/** Everybody who follows up work orders, those with an account first. */
export function allTechnicians({ accounts, colleagues }: Company): Technician[] {
  return [...accounts, ...colleagues]
    .filter(({ tradeCode }) => tradeCode)
    .map(({ staffNo, displayName: name, aamId, tradeCode, siteCodes, operationCodeList }) => ({
      staffNo,
      name,
      aamId,
      tradeCode,
      siteCodes,
      orderTypes: allTypes.filter((type) => operationCodeList.includes(`WO_OP:uWO${type}`)),
    }));
}

/** Somebody has a staff id of their own at every site. */
export function staffId(staffNo: string, siteCode: string): string {
  return `${siteCode}-${staffNo}`;
}

export function staffIdsOf({ staffNo, siteCodes }: Technician): string[] {
  return siteCodes.map((siteCode) => staffId(staffNo, siteCode));
}
