import { expect, test } from './fixtures.ts';
import { makePatrolLists, makePhoto, stored } from './patrol-records.ts';
import { storedRecords, store } from './stored-records.ts';

test('what a patrol has recorded without a signal reaches the office once and whole', async ({
  page,
  signIn,
  control,
}) => {
  await page.clock.install();
  await signIn('officer');
  await page.goto('/admin/unsyncedContent?index=2');
  const synced = page.getByText('All contents are synced.');
  await expect(synced).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  const lists = makePatrolLists();
  const [patrol] = lists.patroledRouteList;
  const [checkIn, missed] = patrol.patrolRecords;
  const patrolRecords = [{ ...checkIn, attachmentList: [makePhoto('entrance')] }, missed];
  await store(page, stored({ ...lists, patroledRouteList: [{ ...patrol, patrolRecords }] }));

  // Longer than the session's token lasts
  await page.clock.fastForward('02:00:00');
  await control.expireTokens();
  await page.reload();
  const items = page.getByRole('listitem');
  await expect(items).toHaveCount(5);

  await control.failNext({ method: 'PUT', path: '*-entrance.jpeg', status: 503 });
  await control.failNext({ method: 'POST', path: 'patrol/save', status: 0, handled: true });
  await page.evaluate(() => window.phone.network(true));
  await expect(items).toHaveText([/check Main entrance/, /End Patrol/, /check Car park B2/, /Remark/]);
  await page.evaluate(() => window.phone.network(false));
  await page.evaluate(() => window.phone.network(true));
  await expect(synced).toBeVisible();

  const [saved, ...others] = (await control.records('patrols')).filter(
    ({ patrolUniqueIdentifier }) => patrolUniqueIdentifier === patrol.patrolUniqueIdentifier,
  );
  expect(others).toEqual([]);
  expect(saved).toMatchObject({ status: 'CE', patrolStartDate: patrol.patrolStartDate });
  expect(saved.patrolRecords).toHaveLength(2);
  expect(saved.patrolRecords).toEqual(
    expect.arrayContaining([
      expect.objectContaining({
        patrolRecordUniqueIdentifier: 'record-1',
        reportDate: checkIn.reportDate,
        attachmentList: [expect.objectContaining({ displayName: 'entrance.jpeg' })],
      }),
      expect.objectContaining({
        patrolRecordUniqueIdentifier: 'record-2',
        remarks: lists.remarkList[0].remarks,
      }),
    ]),
  );
  const found = (await control.records('defects')).filter(({ defectUUID }) => defectUUID);
  expect(found).toHaveLength(1);
  expect(found[0]).toMatchObject({
    patrolId: saved.id,
    reportTime: lists.defectList[0].reportTimeForm,
    defectAttachments: [{ attachment: { displayName: 'lock.jpeg' } }],
  });
  const left = await storedRecords(page, 'ePatrol:');
  expect(Object.keys(lists).map((name) => left[`ePatrol:${name}`])).toEqual(Array(6).fill([]));
});

test('a download of master data that a restart cuts off is made good', async ({ page, signIn, control }) => {
  await signIn('officer');
  await control.holdNext({ path: 'download/patrol-route' });
  await page.goto('/admin/communication');
  const asked = () => control.requests({ path: 'download/patrol-route' });
  await expect.poll(asked).toHaveLength(1);
  await page.reload();
  await control.release();
  await expect.poll(() => storedRecords(page, 'ePatrol:check')).toHaveProperty('ePatrol:checkPatrolMaster');
  const { 'ePatrol:route': routes } = await storedRecords(page, 'ePatrol:route');
  expect(routes).toContainEqual(
    expect.objectContaining({
      routeName: 'Main Block and car park',
      startBuildCode: 'MAIN',
      endBuildCode: 'CP',
    }),
  );
});
