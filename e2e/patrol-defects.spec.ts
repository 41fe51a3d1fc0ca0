import type { Page } from '@playwright/test';
import type { OnPatrol, PatroledRoute, PatrolLocationVo } from '../src/app/epatrol/patrol-records';
import { expect, test } from './fixtures.ts';
import { storedRecords, refuseNextValue, store } from './stored-records.ts';

const lobby: PatrolLocationVo = {
  id: 1101,
  patrolSeq: 1,
  patrolLocationId: 101001,
  patrolRecordUniqueIdentifier: 'record-1',
  isPlanLocation: true,
  location: 'T1 G/F Lift lobby',
  buildingCode: 'T1',
  siteId: 1,
  buildingId: 101,
  buildingFloorId: 10100,
  openFrontCam: false,
  patrolStatus: 'COMPL',
  status: 'C',
  checkTime: '08:33:20',
  reportDate: '04-01-2027 08:33:20',
};
const staircase: PatrolLocationVo = {
  ...lobby,
  id: 1102,
  patrolSeq: 2,
  patrolLocationId: 101022,
  patrolRecordUniqueIdentifier: 'record-2',
  location: 'T1 2/F Back staircase',
  buildingFloorId: 10102,
  patrolStatus: 'NEXT',
  status: undefined,
  checkTime: undefined,
  reportDate: undefined,
};

const texts = {
  startBuildCode: 'T1',
  endBuildCode: 'T1',
  userName: 'Joyce Tam',
  userNameFirstName: 'JT',
  siteCode: 'HVC',
  siteId: 1,
  scheduleListId: '11-04_01_2027-08:30',
};
const onPatrol: OnPatrol = {
  ...texts,
  id: 11,
  uuid: 'patrol-1',
  routeName: 'Tower 1 lobbies and stairs',
  checkPointType: 'NFC',
  startedTime: '04-01-2027 08:31:10',
  startedTimeDay: '04-01-2027',
  patrolLocationVo: [lobby, staircase],
};
const patrol: PatroledRoute = {
  ...texts,
  patrolUniqueIdentifier: 'patrol-1',
  patrolRouteId: 11,
  patrolRouteName: onPatrol.routeName,
  patrolStartDate: onPatrol.startedTime,
  isSuccessful: false,
  status: 'IP',
  userId: 1006,
  totalPlanTime: 5,
  totalActualTime: 130,
  totalPatrolLocationNum: 2,
  currentPatrolLocationNum: 1,
  absentNum: 0,
  wrongSeqNum: 0,
  adhocNum: 0,
  patrolRecords: [
    {
      patrolRecordUniqueIdentifier: 'record-1',
      isSuccessful: false,
      status: 'C',
      isPlanLocation: true,
      patrolLocationId: 101001,
      location: lobby.location,
      buildingCode: 'T1',
      patrolSeq: 1,
      signInType: 'NFC',
      reportDate: lobby.reportDate,
      createTime: lobby.reportDate,
    },
  ],
};

const monday = Date.parse('2027-01-04T08:40:00+08:00');

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const description = (page: Page) => page.getByRole('textbox', { name: 'Defect Description' });

test.use({ system: 'android' });

/** Has a patrol run that an earlier visit has begun, on a device that holds its master data. */
test.beforeEach(async ({ page, control, signIn }) => {
  await control.reset(monday);
  await page.clock.install({ time: monday });
  await signIn('officer');
  await page.goto('/admin/startPatrol');
  await expect.poll(() => storedRecords(page, 'ePatrol:check')).toHaveProperty('ePatrol:checkPatrolMaster');
  await store(page, { 'ePatrol:onPatrol': onPatrol, 'ePatrol:patroledRouteList': [patrol] });
});

async function addPhoto(page: Page): Promise<void> {
  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    photo.getContext('2d')!.fillRect(0, 0, 200, 100);
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button(page, 'Upload').click();
  await button(page, 'Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByRole('heading', { name: 'Images 1/3' })).toBeVisible();
}

async function chooseType(page: Page, type: string): Promise<void> {
  await page.getByRole('button', { name: 'Defect Type' }).click();
  await button(page, type).click();
  await button(page, 'Confirm').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(button(page, `Defect Type ${type}`)).toBeVisible();
}

test('a guard photographs a defect without a signal and changes the report; the office gets it once, as changed', async ({
  page,
  control,
}) => {
  await store(page, { 'ePatrol:staffInfo': { staffName: 'Lo Wai Man', staffNumb: 'S-77' } });
  await page.evaluate(() => window.phone.network(false));
  await page.goto('/admin/startPatrol/reportDefect/new');
  await expect(button(page, 'Location T1 G/F Lift lobby,Tower 1,Harbour View Centre')).toBeVisible();
  await addPhoto(page);
  await chooseType(page, 'Lighting');
  await description(page).fill('The lamp flickers.');
  await button(page, 'Next').click();
  await button(page, 'Submit').click();

  await button(page, 'Defect (1)').click();
  await page.getByRole('link', { name: 'The lamp flickers.' }).click();
  await button(page, 'Edit').click();
  await description(page).fill('The lamp is out.');
  // A tag in passing leads to the start page from here.
  await page.evaluate(() => window.phone.tag('04a1b2c3'));
  await expect(page.getByText('discard this new report?')).toBeVisible();
  await button(page, 'Cancel').click();
  await button(page, 'Save').click();
  await button(page, 'Submit').click();
  await expect(button(page, 'Defect (1)')).toBeVisible();
  expect(Object.keys(await storedRecords(page, 'photo:'))).toHaveLength(1);

  await page.evaluate(() => window.phone.network(true));
  const tag = (await control.records('nfcTags')).find(
    ({ patrolLocationId }) => patrolLocationId === staircase.patrolLocationId,
  )!;
  await page.evaluate((uid) => window.phone.tag(uid), tag.tagId);
  await button(page, 'End Patrol').click();
  const reported = async () =>
    (await control.records('defects')).filter(({ defectDesc }) => defectDesc.startsWith('The lamp'));
  await expect.poll(reported).toMatchObject([
    {
      defectDesc: 'The lamp is out.',
      defectType: 'DEFECT_TYPE_NON_SAFETY.LI',
      staffName: 'Lo Wai Man',
      reportTime: '2027-01-04T00:40:00.000Z',
      defectAttachments: [{ displaySeq: 0 }],
    },
  ]);
  await expect.poll(() => storedRecords(page, 'photo:')).toEqual({});
});

test('a report stays with its guard until it is stored or given up', async ({ page }) => {
  await page.goto('/admin/startPatrol/reportDefect/new');
  await expect(page.getByRole('button', { name: 'Location T1 G/F Lift lobby' })).toBeVisible();
  await chooseType(page, 'Door Lock');
  await description(page).fill('The lock turns, but does not hold.');
  await button(page, 'Close').click();
  await expect(page.getByText('discard this new report?')).toBeVisible();
  await button(page, 'Cancel').click();

  await button(page, 'Next').click();
  await expect(page.getByRole('heading', { name: 'Your Information' })).toBeVisible();
  await page.evaluate(() => window.phone.back());
  await refuseNextValue(page, 'ePatrol:defectList');
  await button(page, 'Submit').click();
  await expect(page.locator('tqui-snackbar').getByText('system error')).toBeVisible();
  await button(page, 'Back').click();
  await expect(description(page)).toHaveValue('The lock turns, but does not hold.');
  await button(page, 'Next').click();
  await button(page, 'Submit').click();
  await expect(button(page, 'Defect (1)')).toBeVisible();

  await page.goto('/admin/startPatrol/reportDefect/new');
  await description(page).fill('Never mind.');
  await button(page, 'Close').click();
  await button(page, 'Leave').click();
  await expect(button(page, 'Defect (1)')).toBeVisible();
});
