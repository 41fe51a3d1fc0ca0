import type { MasterData } from './master-data';

/** The stamps of all groups, as they are stored or as the server has them. */
export type Stamps = Partial<Pick<MasterData, 'checkPatrolMaster' | 'checkSystemParam'>>;

/** The names of the groups whose stamps have changed, the system parameters first. */
export function changedGroups(stored: Stamps, served: Stamps): string[] {
  const groups = Object.entries(served.checkPatrolMaster ?? {})
    .filter(([name, stamp]) => {
      const known = stored.checkPatrolMaster?.[name];
      return !known || !sameStamps(known, stamp);
    })
    .map(([name]) => name);
  return sameStamps(stored.checkSystemParam, served.checkSystemParam)
    ? groups
    : ['systemParamUpdate', ...groups];
}

/** Whatever a stamp is made of; the order of its fields says nothing. */
export function sameStamps(one: unknown, other: unknown): boolean {
  if (!isRecord(one) || !isRecord(other)) return one === other;
  const names = Object.keys(one);
  return (
    names.length === Object.keys(other).length && names.every((name) => sameStamps(one[name], other[name]))
  );
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

export type DownloadStep =
  | 'downloadSystemParam'
  | 'downloadAclBuilding'
  | 'downloadMoBuilding'
  | 'downloadPublicHoliday'
  | 'downloadLocationAndQrcodeNfc'
  | 'downloadRoute'
  | 'doanloadRouteList'
  | 'downloadLocationNfc'
  | 'downloadLocationQrcode'
  | 'downloadBuildingFloor';

const ROUTES: readonly DownloadStep[] = ['downloadRoute', 'doanloadRouteList'];

/** Everything but the system parameters. */
const EVERYTHING: readonly DownloadStep[] = [
  'downloadAclBuilding',
  'downloadMoBuilding',
  'downloadPublicHoliday',
  'downloadLocationAndQrcodeNfc',
  ...ROUTES,
];

export const FIRST_DOWNLOAD: readonly DownloadStep[] = ['downloadSystemParam', ...EVERYTHING];

/** What has to be fetched for the changed groups. Routes name places, so they follow every change of a place. */
export function stepsFor(groups: readonly string[]): DownloadStep[] {
  const changed = (...names: string[]) => names.some((name) => groups.includes(name));
  const steps: DownloadStep[] = changed('systemParamUpdate') ? ['downloadSystemParam'] : [];
  if (changed('aclCheckFlag', 'moUpdateTime', 'buildingUpdateTime')) return [...steps, ...EVERYTHING];
  if (changed('locationUpdateTime')) steps.push('downloadLocationAndQrcodeNfc', ...ROUTES);
  else {
    if (changed('nfcUpdateTime')) steps.push('downloadLocationNfc');
    if (changed('qrCodeUpdateTime')) steps.push('downloadLocationQrcode');
    if (changed('routeUpdateTime')) steps.push(...ROUTES);
  }
  if (changed('buildingFloorUpdateTime')) steps.push('downloadBuildingFloor');
  if (changed('publicHolidaySettingUpdateTime')) steps.push('downloadPublicHoliday');
  return steps;
}
