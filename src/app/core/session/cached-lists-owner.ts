import { inject, Service } from '@angular/core';
import { UserService } from './user.service';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';

const OWNER = 'workorder:cacheOwner';

const PERSONAL = [
  'workorder:list:',
  'workorder:chips:',
  'workorder:search:',
  'workorder:chipParams:',
  'schedule:',
];

/** The stored lists name no user: when somebody else signs in on the device, they are dropped. */
@Service()
export class CachedListsOwner {
  private readonly storage = inject(CustomStorage);
  private readonly users = inject(UserService);

  watch(): void {
    this.users.currentUser.subscribe(({ aamId }) => {
      if (!aamId || getLocalItem(OWNER) === aamId) return;
      // Only then: lists that are still there at the next start are dropped there.
      this.dropLists().then(
        () => setLocalItem(OWNER, aamId),
        (error: unknown) => console.error('The last user’s lists could not be dropped', error),
      );
    });
  }

  private async dropLists(): Promise<void> {
    const keys = (await this.storage.keys()) ?? [];
    const personal = keys.filter((key) => PERSONAL.some((beginning) => key.startsWith(beginning)));
    await Promise.all(personal.map((key) => this.storage.remove(key)));
  }
}
