import { changedGroups, type Stamps, stepsFor } from './changed-groups';

const stamps = (checkPatrolMaster: object, checkSystemParam: unknown = 1): Stamps => ({
  checkPatrolMaster: { ...checkPatrolMaster },
  checkSystemParam,
});

describe('changedGroups', () => {
  it.each([
    [stamps({ nfcUpdateTime: 1 }), stamps({ nfcUpdateTime: 1 }), []],
    [stamps({ nfcUpdateTime: { a: 1, b: 2 } }), stamps({ nfcUpdateTime: { b: 2, a: 1 } }), []],
    [stamps({ nfcUpdateTime: 1 }), stamps({ nfcUpdateTime: 2 }, 2), ['systemParamUpdate', 'nfcUpdateTime']],
    [stamps({ nfcUpdateTime: { a: 1 } }), stamps({ nfcUpdateTime: { a: 1, b: 2 } }), ['nfcUpdateTime']],
    // A group without a stamp of its own can't be told to be the same.
    [stamps({ moUpdateTime: null }), stamps({ moUpdateTime: null }), ['moUpdateTime']],
    [{}, stamps({ moUpdateTime: 1 }), ['systemParamUpdate', 'moUpdateTime']],
  ])('of %o and %o are %o', (stored, served, groups) => {
    expect(changedGroups(stored, served)).toEqual(groups);
  });
});

const routes = ['downloadRoute', 'doanloadRouteList'];
const codes = 'downloadLocationAndQrcodeNfc';

describe('stepsFor', () => {
  it.each([
    [['nfcUpdateTime'], ['downloadLocationNfc']],
    [
      ['nfcUpdateTime', 'locationUpdateTime', 'routeUpdateTime'],
      [codes, ...routes],
    ],
    [
      ['qrCodeUpdateTime', 'routeUpdateTime'],
      ['downloadLocationQrcode', ...routes],
    ],
    [
      ['buildingFloorUpdateTime', 'publicHolidaySettingUpdateTime'],
      ['downloadBuildingFloor', 'downloadPublicHoliday'],
    ],
    ...['aclCheckFlag', 'moUpdateTime', 'buildingUpdateTime'].map((group) => [
      ['locationUpdateTime', 'systemParamUpdate', group],
      [
        'downloadSystemParam',
        'downloadAclBuilding',
        'downloadMoBuilding',
        'downloadPublicHoliday',
        codes,
        ...routes,
      ],
    ]),
    [['somethingNew'], []],
  ])('after a change of %o takes %o', (groups, steps) => expect(stepsFor(groups)).toEqual(steps));
});
