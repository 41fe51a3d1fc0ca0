import { inject, Service } from '@angular/core';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';

const OWNER = 'workorder:cacheOwner';

/**
 * How the keys begin under which the features keep what one user has seen or chosen, when the key names no user. What
 * still has to be sent never stands here: it is somebody's work, whoever signs in.
 */
const PERSONAL = [
  'workorder:list:',
  'workorder:chips:',
  'workorder:search:',
  'workorder:chipParams:',
  'schedule:',
  // The buildings where the user may patrol, and the stamp that has them fetched anew.
  'ePatrol:acl-building',
  'ePatrol:checkPatrolMaster',
];

/** Whose stored lists the device holds: when somebody else signs in, they are dropped. */
@Service()
export class CachedListsOwner {
  private readonly storage = inject(CustomStorage);

  /** To be awaited before a screen can ask for the lists. */
  async changeTo(aamId: string | undefined): Promise<void> {
    if (!aamId || getLocalItem(OWNER) === aamId) return;
    try {
      await this.dropLists();
      // Only now: lists that are still there are dropped at the next sign-in.
      setLocalItem(OWNER, aamId);
    } catch (error) {
      console.error('The last user’s lists could not be dropped', error);
    }
  }

  private async dropLists(): Promise<void> {
    const keys = (await this.storage.keys()) ?? [];
    const personal = keys.filter((key) => PERSONAL.some((beginning) => key.startsWith(beginning)));
    await Promise.all(personal.map((key) => this.storage.remove(key)));
  }
}
