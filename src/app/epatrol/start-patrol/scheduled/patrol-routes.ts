import { computed, inject, Service, signal } from '@angular/core';
import { dayjs } from '../../../core/date/dayjs';
import { patrolKey } from '../../../core/storage/shared-keys';
import type { SelectOption } from '../../../kit/fields/select-option';
import { EpatrolService } from '../../epatrol.service';
import type { PatrolRoute } from '../../master-data/master-data';
import { PatrolStore } from '../../patrol-store';
import { permittedBuildings } from '../all-routes/permitted-buildings';
import { markDue, type ScheduledRun, type StartableRoute, todaysRuns } from './todays-runs';

export type BuildingOption = SelectOption<number>;

/** The routes on the device and today's runs of them, for one visit of the Start Patrol page after another. */
@Service({ autoProvided: false })
export class PatrolRoutes {
  private readonly store = inject(PatrolStore);
  private readonly patrols = inject(EpatrolService);

  /** The day of the master data, "DD-MM-YYYY"; empty without any. */
  readonly updateTime = signal('');
  readonly allRoutelist = signal<readonly PatrolRoute[]>([]);
  /** What is planned for today and neither runs nor has ended. */
  readonly runs = signal<readonly ScheduledRun[]>([]);
  private readonly builtAt = signal(new Date());

  readonly buildOptions = signal<readonly BuildingOption[]>([]);
  /** Only runs that begin in one of these show; all without any. */
  readonly multiSelected = signal<readonly BuildingOption[]>([]);
  readonly shown = computed(() => {
    const buildings = this.multiSelected().map(({ key }) => key);
    const begins = ({ startBuildId }: ScheduledRun) => buildings.includes(startBuildId ?? NaN);
    return markDue(buildings.length ? this.runs().filter(begins) : this.runs(), this.builtAt());
  });

  /** Settles when the routes have been read. */
  ready = Promise.resolve();

  /** Reads everything anew. Before the first download, also after a change of user, there is nothing. */
  routeListInit(): Promise<void> {
    return (this.ready = this.read());
  }

  /** What was chosen from a list that has been read anew since; undefined when the route is no longer there. */
  async renewed(chosen: StartableRoute): Promise<StartableRoute | undefined> {
    await this.ready;
    const route = this.allRoutelist().find(({ id }) => id === chosen.id);
    return route && { ...chosen, ...route };
  }

  private async read(): Promise<void> {
    const stored = await this.patrols.get<readonly PatrolRoute[]>(patrolKey('route'));
    const route = stored?.data ?? [];
    const [routeScheduleList, moInfo, publicHolidaySetting, codes, running, ended] = await Promise.all([
      this.store.list('routeScheduleList'),
      this.store.list('moInfo'),
      this.store.list('publicHolidaySetting'),
      this.store.list('acl-building'),
      this.store.get('onPatrol'),
      this.store.list('deletedRouteIds'),
    ]);
    const now = new Date();
    const taken = [...ended, running?.scheduleListId];
    const plans = { route, routeScheduleList, moInfo, publicHolidaySetting };
    this.updateTime.set(stored ? dayjs(stored.db_timestamp).format('DD-MM-YYYY') : '');
    this.allRoutelist.set(route);
    this.runs.set(todaysRuns(plans, now).filter((run) => !taken.includes(run.patrolUniqueIdentifier)));
    this.builtAt.set(now);
    this.buildOptions.set(
      permittedBuildings(moInfo, codes).map(({ id, name }) => ({ key: id, label: name })),
    );
  }
}
