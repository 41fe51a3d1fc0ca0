import { inject, Service } from '@angular/core';
import { EpatrolService } from '../epatrol.service';
import type { PatrolLists } from '../patrol-data';
import { DefectPhotos } from '../patrol-defect/defect-photos';
import { PatrolStore } from '../patrol-store';
import { photosOf } from './patrol-photos';
import { PRUNED_LISTS } from './pruned-lists';
import { StoredLists } from './stored-lists';

/** Takes off the device what the server has, in between the patrols. */
@Service()
export class Pruning {
  private readonly store = inject(PatrolStore);
  private readonly lists = inject(StoredLists);
  private readonly patrols = inject(EpatrolService);
  private readonly photos = inject(DefectPhotos);

  async prune(): Promise<void> {
    if (!(await this.isBetweenPatrols())) return;
    const before = await this.lists.read();
    let left: PatrolLists = before;
    for (const name of Object.keys(PRUNED_LISTS) as (keyof PatrolLists)[])
      left = { ...left, [name]: await this.pruneOne(name, left) };
    await this.photos.drop(photosOf(before), photosOf(left));
  }

  private async pruneOne(name: keyof PatrolLists, lists: PatrolLists) {
    const prune = (items: readonly unknown[]) => PRUNED_LISTS[name]({ ...lists, [name]: items });
    // The lists hold photos: they aren't written for nothing.
    const before: readonly unknown[] = lists[name];
    const after = prune(before);
    if (after.length === before.length && after.every((item, index) => item === before[index])) return before;
    return this.store.change(name, async (items) => ((await this.isBetweenPatrols()) ? prune(items) : items));
  }

  private async isBetweenPatrols(): Promise<boolean> {
    return !this.patrols.isOpenStartRoute && !(await this.store.get('onPatrol'));
  }
}
