import { type Account, makeAccounts } from './users/accounts.ts';
import { makeColleagues, type Person } from './users/colleagues.ts';
import { type Checkpoint, makeCheckpoints } from './sites/checkpoints.ts';
import { makeSites, type Site } from './sites/sites.ts';

/** The people and places that the records of all families are about. */
export interface Company {
  accounts: Account[];
  /** Who never signs in here, but is named, assigned and called. */
  colleagues: Person[];
  sites: Site[];
  checkpoints: Checkpoint[];
}

export function makeCompany(): Company {
  const sites = makeSites();
  return {
    accounts: makeAccounts(),
    colleagues: makeColleagues(),
    sites,
    checkpoints: makeCheckpoints(sites),
  };
}
