import { inject, Service } from '@angular/core';
import { EpatrolService } from '../epatrol.service';
import type { PatrolLists } from '../patrol-records';
import { PatrolStore } from '../patrol-store';
import { PRUNED_LISTS } from './pruned-lists';
import { StoredLists } from './stored-lists';

/** Takes off the device what the server has, in between the patrols. */
@Service()
export class Pruning {
  private readonly store = inject(PatrolStore);
  private readonly lists = inject(StoredLists);
  private readonly patrols = inject(EpatrolService);

  async prune(): Promise<void> {
    if (!(await this.isBetweenPatrols())) return;
    let left: PatrolLists = await this.lists.read();
    for (const name of Object.keys(PRUNED_LISTS) as (keyof PatrolLists)[])
      left = { ...left, [name]: await this.pruneOne(name, left) };
  }

  private async pruneOne<Name extends keyof PatrolLists>(
    name: Name,
    lists: PatrolLists,
  ): Promise<PatrolLists[Name]> {
    const prune = (items: unknown) => PRUNED_LISTS[name]({ ...lists, [name]: items }) as readonly never[];
    // The lists hold photos: they aren't written for nothing.
    const pruned: readonly unknown[] = prune(lists[name]);
    const isSame = pruned.length === lists[name].length && pruned.every((item, i) => item === lists[name][i]);
    if (isSame) return lists[name];
    const written = await this.store.change(name, async (items) =>
      (await this.isBetweenPatrols()) ? prune(items) : (items as readonly never[]),
    );
    return written as PatrolLists[Name];
  }

  private async isBetweenPatrols(): Promise<boolean> {
    return !this.patrols.isOpenStartRoute && !(await this.store.get('onPatrol'));
  }
}
