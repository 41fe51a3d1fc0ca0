import { inject, Service } from '@angular/core';
import { PatrolStore, type PatrolValues } from '../patrol-store';
import type { DownloadStep } from './changed-groups';
import { completeRoutes, type RoutePlaces } from './complete-routes';
import { type DownloadedGroup, MasterDataRequests } from './master-data-requests';

/** What a download has brought so far, by the names under which it is stored in the end. */
export type Downloaded = { -readonly [Name in keyof PatrolValues]?: PatrolValues[Name] };

/** What the plain steps fetch. */
const GROUPS: Readonly<Partial<Record<DownloadStep, readonly DownloadedGroup[]>>> = {
  downloadAclBuilding: ['acl-building'],
  downloadMoBuilding: ['moInfo', 'buildingInfo', 'buildingFloor'],
  downloadPublicHoliday: ['publicHolidaySetting'],
  downloadLocationAndQrcodeNfc: ['location', 'locationQrcode', 'locationNfc'],
  downloadRoute: ['routeLocation', 'routeCheckList', 'routeScheduleList'],
  downloadLocationNfc: ['locationNfc'],
  downloadLocationQrcode: ['locationQrcode'],
  downloadBuildingFloor: ['buildingFloor'],
};

/** The steps of a download. What belongs to one step is fetched at once. */
@Service()
export class MasterDataSteps {
  private readonly requests = inject(MasterDataRequests);
  private readonly store = inject(PatrolStore);

  /** Adds to the download what the step fetches, and answers by how much the progress grows. */
  async take(step: DownloadStep, download: Downloaded): Promise<number> {
    if (step === 'downloadSystemParam') {
      const parameters = await this.requests.getSystemParam();
      Object.assign(download, Object.fromEntries(parameters.map(({ code, value }) => [code, value])));
      return 1;
    }
    if (step === 'doanloadRouteList') {
      download.route = completeRoutes(await this.requests.getPatrolRoute(), await this.placesFor(download));
      return 1;
    }
    const names = GROUPS[step] ?? [];
    const missing = names.filter((name) => !download[name]);
    // Each is kept as it comes, also when another one fails.
    await Promise.all(
      missing.map(async (name) => Object.assign(download, { [name]: await this.requests.group(name) })),
    );
    return names.length;
  }

  /** From this download, or as they are stored. */
  private async placesFor(download: Downloaded): Promise<RoutePlaces> {
    return {
      routeLocation: download.routeLocation ?? (await this.store.list('routeLocation')),
      location: download.location ?? (await this.store.list('location')),
      moInfo: download.moInfo ?? (await this.store.list('moInfo')),
    };
  }
}
