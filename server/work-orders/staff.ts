/*
 * Provides the people who can follow up orders, from two sources brought to one shape. Colleagues
 * are made from a fixed table, while accounts with a trade are converted and placed before them.
 * Since orders refer to people by a staff id per site, the last two functions derive those ids
 * from staff number and site code.
 */
import type { Account } from '../users/accounts.ts';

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

/**
 * Rows that name no types of their own get all of these.
 */
const allTypes = ['A', 'B', 'C', 'OTH', 'CM', 'PM'];

type Row = [name: string, tradeCode: string, siteCodes: string, orderTypes?: string[]];

/**
 * The position of a row decides the person's numbers, so a row inserted in the middle renumbers
 * everybody after it. New rows belong at the end.
 */
const rows: Row[] = [
  ['Lee Chi Wai', 'E', 'HVC'],
  ['黃志強', 'E', 'HVC'],
  ['Cheng Siu Fung', 'E', 'KTP'],
  ['Ng Hoi Lam', 'E', 'KTP', ['PM']],
  ['Ricky Tse', 'E', 'HVC', ['PM']],
  ['馮偉文', 'E', 'LCG'],
  ['Raymond Kwok', 'E', 'HVC'],
  ['Tang Wing Yan', 'E', 'KTP'],
  ['鄭家樂', 'E', 'HVC'],
  ['Alan Mok', 'E', 'HVC'],
  ['Yeung Tsz Kin', 'E', 'HVC'],
  ['Suki Poon', 'E', 'HVC'],
  ['Gurung Bishal', 'E', 'HVC'],
  ['蔡國輝', 'E', 'HVC'],
  ['Wong Kwok Leung', 'H', 'HVC'],
  ['李嘉俊', 'H', 'HVC'],
  ['Samuel Yu', 'H', 'KTP'],
  ['Chow Man Hin', 'H', 'LCG', ['PM']],
  ['Ho Pak Lam', 'P', 'HVC'],
  ['曾慶祥', 'P', 'KTP'],
  ['Leung Sze Wing', 'P', 'LCG'],
  ['Peter Fok', 'B', 'HVC'],
  ['余錦榮', 'B', 'KTP'],
  ['Kenny Lai', 'B', 'LCG'],
  ['陈建国', 'E', 'GZR'],
  ['刘洋', 'E', 'SHM'],
  ['黄海峰', 'H', 'GZR'],
  ['吴晓敏', 'H', 'SHM'],
  ['孙磊', 'P', 'GZR'],
  ['赵立新', 'P', 'SHM'],
  ['何志明', 'B', 'GZR'],
  ['徐军', 'B', 'SHM'],
];

/** The colleagues who never sign in here. */
export function makeTechnicians(): Technician[] {
  // The first row gets staff number 202001 and AAM2001, the fourth 202004 and AAM2004. The single
  // site code of a row becomes a list of one.
  return rows.map(([name, tradeCode, siteCodes, orderTypes = allTypes], index) => ({
    staffNo: String(202001 + index),
    name,
    aamId: `AAM${2001 + index}`,
    tradeCode,
    siteCodes: [siteCodes],
    orderTypes,
  }));
}

/** Everybody who follows up work orders, those with an account first. */
export function allTechnicians(accounts: Account[], technicians: Technician[]): Technician[] {
  // Accounts without a trade are passed over. The types are read from the operation codes, so
  // WO_OP:uWOCM allows 'CM'; the other account fields are carried along.
  const withAccount = accounts
    .filter(({ tradeCode }) => tradeCode)
    .map(({ displayName, operationCodeList, ...account }) => ({
      ...account,
      name: displayName,
      orderTypes: allTypes.filter((type) => operationCodeList.includes(`WO_OP:uWO${type}`)),
    }));
  return [...withAccount, ...technicians];
}

/** Somebody has a staff id of their own at every site. */
export function staffId(staffNo: string, siteCode: string): string {
  return `${siteCode}-${staffNo}`;
}

/**
 * One id per site, in the order of the sites; somebody without sites has none.
 */
export function staffIdsOf({ staffNo, siteCodes }: Technician): string[] {
  return siteCodes.map((siteCode) => staffId(staffNo, siteCode));
}
