import { doesWorkOrders, reportsDefects } from './rights.ts';

/** Somebody who works here, with an account or without. */
export interface Person {
  userId: number;
  aamId: string;
  staffNo: string;
  displayName: string;
  title: string;
  department: string;
  email: string;
  contactNo: string;
  /** Code of the trade worked in; empty for people who do none. */
  tradeCode: string;
  siteCodes: string[];
  operationCodeList: string[];
}

const maintains = ['WO_OP:uWOPM'];

type Technician = [name: string, tradeCode: string, siteCode: string, rights?: string[]];

const technicians: Technician[] = [
  ['Lee Chi Wai', 'E', 'HVC'],
  ['黃志強', 'E', 'HVC'],
  ['Cheng Siu Fung', 'E', 'KTP'],
  ['Ng Hoi Lam', 'E', 'KTP', maintains],
  ['Ricky Tse', 'E', 'HVC', maintains],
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
  ['Chow Man Hin', 'H', 'LCG', maintains],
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

type Other = [name: string, title: string, department: string, siteCode: string];

const others: Other[] = [
  ['Ip Wai Man', 'Patrol Guard', 'Security', 'HVC'],
  ['鄧美玲', 'Patrol Guard', 'Security', 'KTP'],
  ['Thapa Suresh', 'Patrol Guard', 'Security', 'LCG'],
  ['Grace Szeto', 'Safety Officer', 'Safety', 'HVC'],
  ['潘麗珍', 'Cleaning Supervisor', 'Housekeeping', 'HVC'],
  ['李强', 'Patrol Guard', 'Security', 'GZR'],
  ['周敏', 'Safety Officer', 'Safety', 'SHM'],
];

export function makeColleagues(): Person[] {
  return [
    ...technicians.map(([name, tradeCode, siteCode, rights = doesWorkOrders]) => ({
      displayName: name,
      title: 'Technician',
      department: 'Technical Services',
      tradeCode,
      siteCodes: [siteCode],
      operationCodeList: rights,
    })),
    ...others.map(([displayName, title, department, siteCode]) => ({
      displayName,
      title,
      department,
      tradeCode: '',
      siteCodes: [siteCode],
      operationCodeList: reportsDefects,
    })),
  ].map((person, index) => ({
    ...person,
    userId: 2001 + index,
    aamId: `AAM${2001 + index}`,
    staffNo: String(202001 + index),
    email: `${202001 + index}@brellin.example`,
    contactNo: String(93450001 + index),
  }));
}
