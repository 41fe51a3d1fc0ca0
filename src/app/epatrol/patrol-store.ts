import { inject, Service } from '@angular/core';
import { CustomStorage } from '../core/storage/custom-storage';
import { PATROL, type patrolKey } from '../core/storage/shared-keys';
import { type MasterData, type PatrolSystemParam, PatrolSystemParamDefault } from './master-data/master-data';
import type { OnPatrol, PatrolLists, StaffInfo } from './patrol-data';

/** What the device holds for patrols, each value under "ePatrol:" and its name. None of it expires. */
export interface PatrolValues extends MasterData, PatrolLists, Partial<Record<PatrolSystemParam, unknown>> {
  /** Only while a patrol runs. */
  readonly onPatrol: OnPatrol;
  /** From the start of a patrol on a shared device to its end. */
  readonly staffInfo: StaffInfo;
  /** The `scheduleListId` of the patrols that ended today. */
  readonly deletedRouteIds: readonly string[];
  /** The twin of the small setting of that name; see `KioskMode`. */
  readonly kioskMode: true;
}

type ListName = NonNullable<
  {
    [Name in keyof PatrolValues]: PatrolValues[Name] extends readonly unknown[] ? Name : never;
  }[keyof PatrolValues]
>;
type ItemOf<Name extends ListName> = PatrolValues[Name][number];

/** The patrols' part of the key-value database. Every write rejects when it fails. */
@Service()
export class PatrolStore {
  private readonly storage = inject(CustomStorage);

  get<Name extends keyof PatrolValues>(name: Name): Promise<PatrolValues[Name] | undefined> {
    return this.storage.get(keyOf(name));
  }

  /** Empty until something has been stored. */
  async list<Name extends ListName>(name: Name): Promise<readonly ItemOf<Name>[]> {
    return (await this.storage.get<readonly ItemOf<Name>[]>(keyOf(name))) ?? [];
  }

  set<Name extends keyof PatrolValues>(name: Name, value: PatrolValues[Name]): Promise<PatrolValues[Name]> {
    return this.storage.keep(keyOf(name), value);
  }

  /** The way to change a list: one change after another, so that none is lost. Answers what was written. */
  change<Name extends ListName>(
    name: Name,
    edit: (items: readonly ItemOf<Name>[]) => readonly ItemOf<Name>[] | Promise<readonly ItemOf<Name>[]>,
  ): Promise<readonly ItemOf<Name>[]> {
    return this.storage.change<readonly ItemOf<Name>[]>(keyOf(name), (items = []) => edit(items));
  }

  remove(name: keyof PatrolValues): Promise<void> {
    return this.storage.remove(keyOf(name));
  }

  /** A system parameter, or what holds without one. */
  async parameter(code: PatrolSystemParam): Promise<number> {
    return Number(await this.get(code)) || PatrolSystemParamDefault[code];
  }

  /** Whether the same tag or code, read again after so many milliseconds, may only have been read twice. */
  async isReadTwice(elapsed: number): Promise<boolean> {
    return elapsed < 1000 * (await this.parameter('TagDuplicationScanThreshold'));
  }
}

/** Takes every name that `patrolKey` takes: none of those can change here alone. */
const keyOf = ((name: keyof PatrolValues) => PATROL + name) satisfies typeof patrolKey;
