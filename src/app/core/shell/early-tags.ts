import { inject, injectAsync } from '@angular/core';
import { Runtime } from '../../platform/runtime';
import { CustomStorage } from '../storage/custom-storage';
import { patrolKey } from '../storage/shared-keys';

/**
 * The phone may have ended the app during a patrol: a tag that is touched while it starts again counts as well. Until
 * somebody has registered for tags, each comes as the event "tag"; it is raised again once there is a receiver.
 */
export async function hearTagsOfPatrol(): Promise<void> {
  const { native } = inject(Runtime);
  const storage = inject(CustomStorage);
  const receiver = injectAsync(() => import('./tag-events.service').then((m) => m.TagEvents));
  if (!native) return;
  const held: Event[] = [];
  const hold = (event: Event) => held.push(event);
  document.addEventListener('tag', hold);
  try {
    if (await storage.get(patrolKey('onPatrol'))) await receiver();
  } catch (failure) {
    console.error('Tags are heard once the first page is open', failure);
  } finally {
    document.removeEventListener('tag', hold);
  }
  for (const event of held) document.dispatchEvent(event);
}
