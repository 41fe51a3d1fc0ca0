import { computed, inject, Service, signal } from '@angular/core';
import { dayjs } from '../../core/date/dayjs';
import { UserService } from '../../core/session/user.service';
import type { TagTouch } from '../../core/shell/tag-routing';
import { KeyedLock } from '../../core/storage/keyed-lock';
import { EpatrolService } from '../epatrol.service';
import type {
  OnPatrol,
  PatrolCheckTask,
  PatroledRoute,
  PatrolLocationVo,
  PatrolStatus,
  StaffInfo,
} from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { PatrolUploadService } from '../upload/patrol-upload.service';
import { checkIn, checkInAdHoc, type CheckedIn, type CheckInList, endStops, initNowIndex } from './check-in';
import { FrontPhotos } from './front-photos';
import { ended, stopsToRecord, withRecords, withUploadStates } from './upload-record';

/** What a check-in has besides its place. */
export interface CheckInDetails {
  /** In milliseconds, when it isn't now. */
  readonly time?: number;
  /** None for a code. */
  readonly tag?: TagTouch;
  /** Those of the checklist, for a check-in in the wrong sequence. */
  readonly answers?: readonly PatrolCheckTask[];
}

const written = (time: number) => dayjs(time).format('DD-MM-YYYY HH:mm:ss');
const now = () => written(Date.now());

/**
 * The patrol that runs on this device. A check-in counts once it is stored; its record for the server follows by itself,
 * also when the guard has left the page.
 */
@Service()
export class RunningPatrol {
  private readonly store = inject(PatrolStore);
  private readonly service = inject(EpatrolService);
  private readonly sender = inject(PatrolUploadService);
  private readonly user = inject(UserService);
  private readonly photos = inject(FrontPhotos);
  /** Records are written one after another, whatever check-ins come meanwhile. */
  private readonly lock = new KeyedLock();

  readonly patrol = signal<OnPatrol | undefined>(undefined);
  /** On a device that guards share: whose patrol it is. */
  readonly staff = signal<StaffInfo | undefined>(undefined);
  readonly stops = computed(() => this.patrol()?.patrolLocationVo ?? []);
  readonly nowIndex = computed(() => initNowIndex(this.stops()));

  /** Reads what the device holds. Answers the patrol's upload record, which is final when an end was cut short. */
  async open(): Promise<PatroledRoute | undefined> {
    const [patrol, staff] = await Promise.all([this.store.get('onPatrol'), this.store.get('staffInfo')]);
    this.staff.set(staff);
    this.patrol.set(patrol && { ...patrol, openFrontCam: wantsPhotos(patrol.patrolLocationVo) });
    return patrol && this.route();
  }

  /** The patrol's upload record. */
  async route(): Promise<PatroledRoute | undefined> {
    const id = this.patrol()?.uuid;
    return (await this.store.list('patroledRouteList')).find(
      ({ patrolUniqueIdentifier }) => patrolUniqueIdentifier === id,
    );
  }

  list(): CheckInList {
    return { stops: this.stops(), nowIndex: this.nowIndex() };
  }

  /** Answers whether nothing is left to go to. Rejects when the check-in could not be stored; then it hasn't happened. */
  checkIn(index: number, details: CheckInDetails = {}): Promise<boolean> {
    return this.keep((list, time) => checkIn(list, index, time, details.answers), details);
  }

  /** The same at a checkpoint that the route doesn't pass. */
  async checkInAdHoc(patrolLocationId: number, details: CheckInDetails): Promise<boolean> {
    const checkpoint = (await this.store.list('location')).find(({ id }) => id === patrolLocationId);
    const { siteId, buildingId, buildingFloorId } = checkpoint?.patrolBuildingLocation ?? {};
    const building = (await this.store.list('buildingInfo')).find(({ id }) => id === buildingId);
    const place = {
      patrolLocationId,
      patrolRouteId: this.patrol()!.id,
      location: checkpoint?.location ?? '',
      buildingCode: building?.code ?? '',
      siteId,
      buildingId,
      buildingFloorId,
    };
    return this.keep((list, time) => checkInAdHoc(list, place, time), details);
  }

  /** Keeps why a check-in went wrong, with the patrol and for the server. */
  async giveReason({ patrolRecordUniqueIdentifier: id }: PatrolLocationVo, reason: string): Promise<void> {
    const patrol = this.patrol()!;
    const stop = patrol.patrolLocationVo.find((stop) => stop.patrolRecordUniqueIdentifier === id)!;
    // What the server gets comes first: nothing would make good for it later.
    await this.sender.remarkIntoIndexDB({
      ...stop,
      reason,
      scheduleListId: patrol.scheduleListId,
      patrolRouteName: patrol.routeName,
      startBuildCode: patrol.startBuildCode ?? null,
      endBuildCode: patrol.endBuildCode ?? null,
      patrolStartDate: patrol.startedTime,
      userName: patrol.userName,
      userNameFirstName: patrol.userNameFirstName,
      staffName: this.staff()?.staffName,
    });
    await this.changeStop(id, { reason });
  }

  /** Keeps the answered checklist of a stop, whose check-in follows. Rejects when it could not be stored. */
  answer(
    { patrolRecordUniqueIdentifier: id }: PatrolLocationVo,
    patrolCheckTasks: readonly PatrolCheckTask[],
  ): Promise<void> {
    const checkNum = patrolCheckTasks.length;
    return this.changeStop(id, { patrolCheckTasks, checklistCompleted: true, checkNum });
  }

  /**
   * Answers the final upload record. Rejects when something could not be stored; what an end that was cut short has left
   * undone, the next one does.
   */
  end(): Promise<PatroledRoute | undefined> {
    return this.lock.run('patrol:record', async () => {
      const list = endStops(this.stops());
      const { userId } = this.user.currentUserInfo;
      const route = await this.writeRecord(list, (route) => ended(route, list.stops, userId, now()));
      await this.clearAway(route?.status ?? 'A');
      return route;
    });
  }

  /** The ended patrol stays for its page until that is left. */
  forget(): void {
    this.patrol.set(undefined);
  }

  private async clearAway(status: PatrolStatus): Promise<void> {
    const { uuid: id, scheduleListId } = this.patrol()!;
    await this.store.change('remarkList', (remarks) =>
      remarks.map((remark) =>
        remark.startId === id ? { ...remark, patrolStatus: status, completeStatus: status } : remark,
      ),
    );
    await this.store.change('defectList', (defects) =>
      defects.map((defect) => (defect.startId === id ? { ...defect, completeStatus: status } : defect)),
    );
    const endedToday = await this.service.updateDeletedRoute();
    await this.store.set('deletedRouteIds', [...new Set([...endedToday, scheduleListId])]);
    await this.store.remove('staffInfo');
    // Last: as long as it is there, the page of the running patrol makes good what is missing above.
    await this.inTurn(() => this.store.remove('onPatrol'));
    this.sender.checkInit(true);
  }

  private async keep(
    step: (list: CheckInList, reportDate: string) => CheckedIn,
    { time = Date.now(), tag }: CheckInDetails,
  ): Promise<boolean> {
    let result!: CheckedIn;
    const patrol = await this.change((patrol) => {
      const stops = patrol.patrolLocationVo;
      result = step({ stops, nowIndex: initNowIndex(stops) }, written(time));
      return { ...patrol, patrolLocationVo: result.stops, lastTag: tag ?? patrol.lastTag };
    });
    if (patrol.openFrontCam) this.photos.take(result.recordId);
    void this.record();
    return result.isOver;
  }

  private async changeStop(
    id: PatrolLocationVo['patrolRecordUniqueIdentifier'],
    change: Partial<PatrolLocationVo>,
  ): Promise<void> {
    await this.change((patrol) => ({
      ...patrol,
      patrolLocationVo: patrol.patrolLocationVo.map((stop) =>
        stop.patrolRecordUniqueIdentifier === id ? { ...stop, ...change } : stop,
      ),
    }));
  }

  /** What is shown follows what is stored. */
  private change(edit: (patrol: OnPatrol) => OnPatrol): Promise<OnPatrol> {
    return this.inTurn(async () => {
      const { uuid, openFrontCam } = this.patrol()!;
      const stored = await this.store.get('onPatrol');
      if (stored?.uuid !== uuid) throw new Error('This patrol has ended');
      const patrol = await this.store.set('onPatrol', edit({ ...stored, openFrontCam }));
      this.patrol.set(patrol);
      return patrol;
    });
  }

  /** One write of the patrol after another, in all windows: none undoes another one, or brings an ended patrol back. */
  private inTurn<T>(write: () => Promise<T>): Promise<T> {
    return this.lock.run('patrol:stops', write);
  }

  /** What can't be written now follows with the next record or with the end. */
  private record(): Promise<void> {
    return this.lock
      .run('patrol:record', async () => {
        await this.writeRecord(this.list());
        this.sender.checkInit(false);
      })
      .catch((failure: unknown) => console.error('The record of a check-in', failure));
  }

  /** Adds what the list has for the upload record, unless that is final already. */
  private async writeRecord(
    list: CheckInList,
    finish = (route: PatroledRoute) => route,
  ): Promise<PatroledRoute | undefined> {
    const patrol = this.patrol()!;
    const added = stopsToRecord(list, (await this.route())?.patrolRecords ?? []);
    const photos = await this.photos.of(added);
    const statuses = await this.store.list('patroledStatusList');
    const isOwn = (route: PatroledRoute) => route.patrolUniqueIdentifier === patrol.uuid;
    const routes = await this.store.change('patroledRouteList', (routes) =>
      routes.map((route) =>
        isOwn(route) && route.status === 'IP'
          ? finish(withUploadStates(withRecords(route, patrol, list, photos, now()), statuses))
          : route,
      ),
    );
    this.photos.forget(added);
    return routes.find(isOwn);
  }
}

/** The whole route must lie in buildings that ask for photos. What it doesn't plan, such as ad hoc stops, has no say. */
const wantsPhotos = (stops: readonly PatrolLocationVo[]) =>
  stops.every(({ openFrontCam, status }) => openFrontCam || status === 'AD');
