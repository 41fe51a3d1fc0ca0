import { inject, Service } from '@angular/core';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';
import { OrderView, patrolKey, SCHEDULE } from '../storage/shared-keys';

const OWNER = 'workorder:cacheOwner';

/**
 * The keys under which the features keep what one user has seen or chosen, when the key names no user; those that end
 * with a colon begin so. What still has to be sent never stands here: it is somebody's work, whoever signs in.
 */
const PERSONAL = [
  ...Object.values(OrderView),
  SCHEDULE,
  // The buildings and routes of the user's patrols, and the stamp that has them fetched anew. Tags, codes, checkpoints and
  // checklists stay: a patrol may be running on them.
  patrolKey('acl-building'),
  patrolKey('route'),
  patrolKey('routeScheduleList'),
  patrolKey('checkPatrolMaster'),
];

const isPersonal = (key: string) =>
  PERSONAL.some((one) => (one.endsWith(':') ? key.startsWith(one) : key === one));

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
    await Promise.all(keys.filter(isPersonal).map((key) => this.storage.remove(key)));
  }
}
