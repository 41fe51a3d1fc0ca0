import { touchTag } from './checkpoints.ts';
import { expect, test } from './fixtures.ts';
import { makePatrolLists, makePhoto, stored } from './patrol-data.ts';
import { confirmStart, openStartPage, stop } from './patrol-steps.ts';
import { store, storedRecords } from './stored-records.ts';

test.use({ system: 'android' });

test('what a guard has recorded without a signal reaches the office once and whole', async ({
  page,
  context,
  signIn,
  control,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await context.grantPermissions(['camera']);
  const sites = await control.records('sites');
  for (const building of sites.flatMap(({ buildings }) => buildings)) building.frontPhotos = true;
  await control.replace('sites', sites);
  const known = await control.records('patrols');
  await page.clock.install();
  await signIn('officer');
  await openStartPage(page);
  await page.evaluate(() => window.phone.network(false));

  await touchTag(page, control, 'T1 2/F Back staircase');
  await page.getByRole('button', { name: 'Tower 1 lobbies and stairs' }).first().click();
  await confirmStart(page, 'Tower 1 lobbies and stairs');
  await stop(page, 'T1 G/F Lift lobby').getByRole('button', { name: 'Add Reason' }).click();
  await page.getByLabel('Reason', { exact: true }).fill('Closed for cleaning');
  await button('Submit').click();
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.evaluate(() => {
    const photo = document.createElement('canvas');
    window.phone.photo(photo.toDataURL('image/jpeg'));
  });
  await button('Add Report Defect Photo').click();
  await button('Take a Photo').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Defect Type' }).click();
  await button('Lighting').click();
  await button('Confirm').click();
  await page.getByRole('textbox', { name: 'Defect Description' }).fill('The lamp is out.');
  await button('Next').click();
  await button('Submit').click();
  await expect(button('Defect (1)')).toBeVisible();

  await touchTag(page, control, 'T1 5/F Back staircase');
  await button('End Patrol').click();
  await expect(page.getByText('Completed /w err.')).toBeVisible();

  // Longer than the session's token lasts
  await page.clock.fastForward('02:00:00');
  await control.expireTokens();
  await page.goto('/admin/unsyncedContent?index=2');
  const items = page.getByRole('listitem');
  await expect(items).toHaveCount(7);

  await control.failNext({ method: 'PUT', path: '*.jpeg', status: 503 });
  await control.failNext({ method: 'POST', path: 'patrol/save', status: 0, handled: true });
  await page.evaluate(() => window.phone.network(true));
  // The defect has arrived.
  await expect(items).toHaveCount(6);
  await page.evaluate(() => window.phone.network(false));
  await page.evaluate(() => window.phone.network(true));
  await expect(page.getByText('All contents are synced.')).toBeVisible();

  const [saved, ...others] = (await control.records('patrols')).slice(known.length);
  expect(others).toEqual([]);
  const photo = [{ displayName: expect.stringMatching(/^[-0-9a-f]{36}.jpeg$/) }];
  expect(saved).toMatchObject({ status: 'CE' });
  expect(Object.fromEntries(saved.patrolRecords.map((record) => [record.location, record]))).toMatchObject({
    'T1 G/F Lift lobby': { status: 'AB', remarks: 'Closed for cleaning' },
    'T1 2/F Back staircase': { status: 'C', attachmentList: photo },
    'T1 4/F Lift lobby': { status: 'AB' },
    'T1 5/F Back staircase': { status: 'C', attachmentList: photo },
  });
  expect(saved.patrolRecords).toHaveLength(4);
  const found = (await control.records('defects')).filter(
    ({ defectDesc }) => defectDesc === 'The lamp is out.',
  );
  expect(found).toMatchObject([{ patrolId: saved.id, defectAttachments: [{ displaySeq: 0 }] }]);
  const left = {
    ...(await storedRecords(page, 'ePatrol:patroled')),
    ...(await storedRecords(page, 'photo:')),
  };
  expect(left).toEqual({ 'ePatrol:patroledRouteList': [], 'ePatrol:patroledStatusList': [] });
});

test('a patrol with photos arrives over a signal that comes for seconds', async ({
  page,
  signIn,
  control,
}) => {
  const lists = makePatrolLists();
  const [patrol] = lists.patroledRouteList;
  const checkIns = ['entrance', 'lobby', 'roof', 'plant room'].map((name, index) => ({
    ...patrol.patrolRecords[0],
    patrolRecordUniqueIdentifier: name,
    patrolSeq: index + 1,
    attachmentList: [makePhoto(name)],
  }));
  const found = { ...lists.defectList[0], imgDataList: ['lock', 'door', 'hinge'].map(makePhoto) };
  await signIn('officer');
  await page.goto('/admin/unsyncedContent?index=2');
  await expect(page.getByText('All contents are synced.')).toBeVisible();
  await page.evaluate(() => window.phone.network(false));
  const left = { patroledRouteList: [{ ...patrol, patrolRecords: checkIns }], defectList: [found] };
  await store(page, stored({ ...lists, ...left, remarkList: [] }));
  await page.reload();
  await expect(page.getByRole('listitem')).toHaveCount(6);

  const files = { method: 'PUT', path: '*.jpeg' };
  const statuses = async () => (await control.requests(files)).map(({ status }) => status);
  for (const signal of [1, 2, 3]) {
    // Two photos get through, each with its thumbnail. During the third the signal goes.
    await control.delayNext({ ...files, wait: 0, times: 4 });
    await control.holdNext({ ...files, status: 0, times: 2 });
    await page.evaluate(() => window.phone.network(true));
    await expect.poll(statuses).toHaveLength(6 * signal);
    await page.evaluate(() => window.phone.network(false));
    await control.release();
    if (signal === 2) await page.reload();
    await expect(page.getByText('Contents will be synced when you connect')).toBeVisible();
  }
  await page.evaluate(() => window.phone.network(true));
  await expect(page.getByText('All contents are synced.')).toBeVisible();

  expect((await statuses()).filter((status) => status === 200)).toHaveLength(14);
  const saved = (await control.records('patrols')).at(-1)!;
  expect(saved.patrolRecords.map(({ attachmentList }) => attachmentList)).toMatchObject(
    checkIns.map(({ attachmentList: [{ displayName }] }) => [{ displayName }]),
  );
  expect((await control.records('defects')).at(-1)!.defectAttachments).toHaveLength(3);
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
