import { inject, Service } from '@angular/core';
import { getLocalItem, getLocalRecord, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';
import { ORDER_COPY, OrderView, patrolKey, SCHEDULE, UNSENT_CHANGES } from '../storage/shared-keys';

const OWNER = 'workorder:cacheOwner';

/** The copies of orders that have stayed for their unsent changes, though somebody else has signed in. */
const LEFT_BEHIND = 'workorder:leftBehind';

/**
 * The keys under which the features keep what one user has seen or chosen, when the key names no user; those that end
 * with a colon begin so. What still has to be sent never stands here: it is somebody's work, whoever signs in.
 */
const PERSONAL = [
  ...Object.values(OrderView),
  SCHEDULE,
  ORDER_COPY,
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
    if (!aamId) return;
    if (getLocalItem(OWNER) === aamId) return this.dropSent();
    try {
      await this.dropLists();
      // Only now: lists that are still there are dropped at the next sign-in.
      setLocalItem(OWNER, aamId);
    } catch (error) {
      console.error('The last user’s lists could not be dropped', error);
    }
  }

  /** To be called when changes have been sent: what has stayed for them alone goes, too. */
  async dropSent(): Promise<void> {
    const left = getLocalRecord<readonly string[]>(LEFT_BEHIND);
    if (!left) return;
    const now = Date.now();
    try {
      const needed = await this.needed();
      // Whoever works on the order now may just have begun to need it.
      await Promise.all(
        left.filter((key) => !needed.has(key)).map((key) => this.storage.remove(key, { before: now })),
      );
      this.leaveBehind(left.filter((key) => needed.has(key)));
    } catch (error) {
      console.error('Copies of orders could not be dropped', error);
    }
  }

  private async dropLists(): Promise<void> {
    const keys = ((await this.storage.keys()) ?? []).filter(isPersonal);
    const needed = await this.needed();
    await Promise.all(keys.filter((key) => !needed.has(key)).map((key) => this.storage.remove(key)));
    this.leaveBehind(keys.filter((key) => needed.has(key)));
  }

  private leaveBehind(keys: readonly string[]): void {
    setLocalItem(LEFT_BEHIND, keys.length ? JSON.stringify(keys) : null);
  }

  /** An order with unsent changes can be opened from its copy alone. */
  private async needed(): Promise<ReadonlySet<string>> {
    const changes = await this.storage.get<readonly { workOrderId: number | string }[]>(UNSENT_CHANGES);
    return new Set(changes?.map(({ workOrderId }) => ORDER_COPY + workOrderId));
  }
}
