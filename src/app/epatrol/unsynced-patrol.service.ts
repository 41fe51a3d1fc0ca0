import { Service } from '@angular/core';

/** The patrol items that the server doesn't have yet. */
@Service()
export class UnsyncedPatrolService {
  /** The unsent items, oldest first, and whether one of them is no longer tried. */
  async rangData(): Promise<[items: unknown[], stopped: boolean]> {
    return [[], false];
  }
}
