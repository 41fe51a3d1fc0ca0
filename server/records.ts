import type { Clock } from './clock.ts';
import { type Company, makeCompany } from './company.ts';
import { families } from './families.ts';
import type { Family } from './family.ts';

type RecordsOf<F> = F extends Family<infer Own> ? (all: Own) => void : never;
type Together<F> = RecordsOf<F> extends (all: infer All) => void ? All : never;

/** Every record that the back end holds, by the names that its families give. */
export type Records = Company & Together<(typeof families)[number]>;

export function makeRecords(clock: Clock): Records {
  const company = makeCompany();
  const own = families.map(({ records }: Family) => records?.(clock, company));
  return Object.assign(company, ...own) as Records;
}
