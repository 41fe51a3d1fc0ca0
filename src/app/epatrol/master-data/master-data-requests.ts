import { inject, Service } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { Api, type Query } from '../../core/requests/api';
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

/** Asks the server for patrol master data. Every request fails unless it gets an answer of its kind. */
@Service()
export class MasterDataRequests {
  private readonly api = inject(Api);

  async group<Name extends DownloadedGroup>(name: Name): Promise<MasterData[Name]> {
    return listIn(await this.get<MasterData[Name]>(PATHS[name]));
  }

  async getPatrolRoute(): Promise<MasterData['route']> {
    const page = await this.get<{ content: MasterData['route'] }>('download/patrol-route', routeParams);
    return listIn(page.content);
  }

  checkPatrolMaster(): Promise<MasterData['checkPatrolMaster']> {
    return this.getData('check/patrol-master');
  }

  checkSystemParam(): Promise<unknown> {
    return this.getData('check/system/param', { codes });
  }

  async getSystemParam(): Promise<readonly { readonly code: string; readonly value: unknown }[]> {
    return listIn(await this.get('download/system/param', { codes }));
  }

  private async getData<T>(path: string, query?: Query): Promise<T> {
    const { data } = await this.get<{ data?: T }>(path, query);
    if (data === undefined) throw new Error(`No data from ${path}`);
    return data;
  }

  private async get<T>(path: string, query?: Query): Promise<T> {
    const answer = await answerOf(this.api.get<T>(`/patrol/master/${path}`, query, { background: true }));
    if (!answer) throw new Error(`No answer for ${path}`);
    return answer;
  }
}

/** Stored in the place of a list, anything else would leave the guards without it. */
function listIn<T extends readonly unknown[]>(answer: T): T {
  if (!Array.isArray(answer)) throw new Error('The answer is no list');
  return answer;
}
