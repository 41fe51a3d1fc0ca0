import { type Account, makeAccounts } from './users/accounts.ts';
import { makeColleagues, type Person } from './users/colleagues.ts';
import { makeSites, type Site } from './sites/sites.ts';

/** The people and places that the records of all families are about. */
export interface Company {
  accounts: Account[];
  /** Who never signs in here, but is named, assigned and called. */
  colleagues: Person[];
  sites: Site[];
}

export function makeCompany(): Company {
  return { accounts: makeAccounts(), colleagues: makeColleagues(), sites: makeSites() };
}
