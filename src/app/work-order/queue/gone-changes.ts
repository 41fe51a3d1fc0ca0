import { getLocalRecord, setLocalItem } from '../../core/settings/local-item';

const KEY = 'goneChanges';

type Ids = readonly number[];

/**
 * Ids of changes that were sent or removed while the queue is still stored with them: a full device may refuse the
 * shorter one. All windows know them, also after a restart.
 */
export const goneChanges = {
  ids: (): Ids => getLocalRecord<Ids>(KEY) ?? [],

  /** Some may be known already: each look at the queue tries anew to take them off. */
  add(ids: Ids): void {
    keep([...new Set([...goneChanges.ids(), ...ids])]);
  },

  forget(ids: Ids): void {
    keep(goneChanges.ids().filter((id) => !ids.includes(id)));
  },
};

function keep(ids: Ids): void {
  setLocalItem(KEY, ids.length ? JSON.stringify(ids) : null);
}
