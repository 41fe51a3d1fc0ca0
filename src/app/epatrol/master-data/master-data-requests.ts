import { inject, Service } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { Api, type Query } from '../../core/requests/api';
import { longestWait } from '../../core/requests/unanswered-after';
import { type MasterData, PatrolSystemParamDefault } from './master-data';

/** Where the server keeps each group. */
const PATHS = {
  moInfo: 'download/mo-info',
  buildingInfo: 'download/building-info',
  buildingFloor: 'download/building-floor',
  location: 'location/download/all',
  locationQrcode: 'location/qrcode/download/all',
  locationNfc: 'location/nfc/download/all',
  publicHolidaySetting: 'publicHolidaySetting/download/all',
  routeLocation: 'download/route/route-location',
  routeCheckList: 'download/route/check-list',
  routeScheduleList: 'download/route/schedule-list',
  'acl-building': 'download/acl',
} satisfies Partial<Record<keyof MasterData, string>>;

export type DownloadedGroup = keyof typeof PATHS;

const codes = Object.keys(PatrolSystemParamDefault).join();
/** All routes come at once. */
const routeParams = { pageNo: 0, size: 10_000 };

/** Asks the server for patrol master data. Every request fails unless it gets an answer. */
@Service()
export class MasterDataRequests {
  private readonly api = inject(Api);

  group<Name extends DownloadedGroup>(name: Name): Promise<MasterData[Name]> {
    return this.get(PATHS[name]);
  }

  async getPatrolRoute(): Promise<MasterData['route']> {
    return (await this.get<{ content: MasterData['route'] }>('download/patrol-route', routeParams)).content;
  }

  async checkPatrolMaster(): Promise<MasterData['checkPatrolMaster']> {
    return (await this.get<{ data: MasterData['checkPatrolMaster'] }>('check/patrol-master')).data;
  }

  async checkSystemParam(): Promise<unknown> {
    return (await this.get<{ data: unknown }>('check/system/param', { codes })).data;
  }

  getSystemParam(): Promise<readonly { readonly code: string; readonly value: unknown }[]> {
    return this.get('download/system/param', { codes });
  }

  private async get<T>(path: string, query?: Query): Promise<T> {
    // A guard may be waiting for a check.
    const patience = path.startsWith('check/') ? undefined : longestWait.change;
    const options = { background: true, patience };
    const answer = await answerOf(this.api.get<T>(`/patrol/master/${path}`, query, options));
    if (!answer) throw new Error(`No answer for ${path}`);
    return answer;
  }
}
