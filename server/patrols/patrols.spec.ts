/*
 * Runs the back end and talks to it over HTTP as a phone does, using the control client to reset,
 * read and replace records behind its back. The tests share one server, so beforeEach puts the
 * records back and then signs in an officer, whose token `ask` sends. A test that resets again for
 * another time also signs in again.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, describe, it } from 'node:test';
import { Control } from '../control-client.ts';
import { type RunningBackEnd, startBackEnd } from '../start.ts';
import type { Patrol } from './patrols.ts';

describe('patrols', () => {
  let server: RunningBackEnd;
  let control: Control;
  let token: string;

  before(async () => {
    server = await startBackEnd();
    control = new Control(server.url);
  });
  beforeEach(async () => {
    await control.reset();
    token = (await control.signIn('officer')).access_token;
  });
  after(() => server.close());

  // A body makes it a POST unless a method is given. Without one, JSON.stringify returns undefined
  // and nothing is sent, as fetch requires for a GET.
  async function ask<T>(path: string, body?: unknown, method = body ? 'POST' : 'GET'): Promise<T> {
    const answer = await fetch(`${server.url}/brellin-workplace-app-api/${path}`, {
      method,
      headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    // Checked before the answer is read, so a refusal fails with the path in the message. Tests
    // that expect another status need a fetch of their own.
    assert.equal(answer.status, 200, path);
    return (await answer.json()) as T;
  }

  it('arrive from whoever signs in on the phone next, though only guards get what they run on', async () => {
    const { access_token } = await control.signIn('assistant');
    // Like `ask`, but with the assistant's token and without insisting on 200.
    const asAssistant = async (path: string, body?: unknown) =>
      fetch(`${server.url}/brellin-workplace-app-api/${path}`, {
        method: body ? 'POST' : 'GET',
        headers: { Authorization: `Bearer ${access_token}`, 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      });
    // The assistant can hand in a patrol, though the downloads below are refused: a walk left on a
    // shared phone mustn't be lost.
    const left = [{ patrolUniqueIdentifier: 'p', status: 'C', patrolRecords: [] }];
    assert.equal((await asAssistant('patrol/save', left)).status, 200);
    for (const path of ['download/patrol-route', 'download/mo-info', 'check/patrol-master'])
      assert.equal((await asAssistant(`patrol/master/${path}`)).status, 403, path);
  });

  it('know what arrives twice, and add what is new in its place', async () => {
    // "a" comes before "b" on the walk but is sent after it, so the order checked below can only
    // come from sorting by patrolSeq.
    const record = (id: string) => ({
      patrolRecordUniqueIdentifier: id,
      patrolSeq: id === 'a' ? 1 : 2,
      patrolLocationId: 101001,
    });
    const patrol = (status: Patrol['status'], ...records: string[]) => [
      { patrolUniqueIdentifier: 'p', status, patrolRecords: records.map(record) },
    ];
    const first = await ask<{ uniqueIdentifier: string; id: number }[]>('patrol/save', patrol('IP', 'b'));
    // The same ids have to come back for the patrol and its record, which shows that neither was
    // added again.
    assert.deepEqual(await ask('patrol/save', patrol('IP', 'b')), first);
    // Sends "a" alone; "b" has to stay, while the status moves on to "C".
    const last = await ask<{ id: number }[]>('patrol/save', patrol('C', 'a'));
    assert.equal(last[0].id, first[0].id);

    const place = { buildingFloorId: 10103, locationId: 101031, locationDesc: 'Left door' };
    // patrolId is empty here, so the id in the saved defect must have been looked up by
    // patrolUUID.
    const found = { defectUUID: 'd', patrolUUID: 'p', patrolId: '', staffName: 'Ho', ...place };
    await ask('patrol/save/defect', found);
    await ask('patrol/save/defect', found);

    const [saved, ...others] = (await control.records('patrols')).filter(
      ({ patrolUniqueIdentifier }) => patrolUniqueIdentifier === 'p',
    );
    assert.equal(others.length, 0);
    assert.equal(saved.status, 'C');
    assert.deepEqual(
      saved.patrolRecords.map((each) => each.patrolRecordUniqueIdentifier),
      ['a', 'b'],
    );
    const defects = (await control.records('defects')).filter(({ defectUUID }) => defectUUID === 'd');
    // One row for two reports: the second was recognised by its defectUUID. The place joins the
    // checkpoint's name and the guard's own words.
    assert.deepEqual(
      defects.map(({ patrolId, locationDesc }) => [patrolId, locationDesc]),
      [[saved.id, 'T1 3/F Lift lobby, Left door']],
    );
  });

  it('are counted as they are listed', async () => {
    interface Listed {
      content: Patrol[];
      totalElements: number;
    }
    const day = { startDate: '04-01-2027 00:00', endDate: '04-01-2027 23:59' };
    const list = (more: object) =>
      ask<Listed>('/patrol/patrols/list', {
        ...{ ...day, buildingCodeList: [], statusList: [], searchText: '', pageNo: 0, size: 30 },
        ...more,
      });
    // A fixed evening, so that the number of runs due doesn't depend on when the test is run.
    await control.reset(Date.parse('2027-01-04T18:40:00+08:00'));
    token = (await control.signIn('officer')).access_token;
    const summary = await ask<{
      statusSummaryList: { status: string; count: number }[];
      buildingSummaryList: { name: string; planNum: number; actualNum: number }[];
      scheduledPatrolTotalCount: number;
      actualStartedPatrolTotalCount: number;
    }>('/patrol/patrols/summary', {
      ...{ buildingCode: 'T2', searchText: '' },
      ...{ patrolStartDate: '04-01-2027 00:00:00', patrolEndDate: '04-01-2027 23:59:59' },
    });
    const buildingCodeList = ['T2'];
    const all = await list({ buildingCodeList });
    // Only one route passes Tower 2, due at 00:15, 06:00, 12:00 and 23:45. The plan covers the
    // whole day, so the last run counts although it is still to come at 18:40.
    assert.equal(summary.scheduledPatrolTotalCount, 4);
    assert.equal(summary.actualStartedPatrolTotalCount, all.totalElements);
    assert.deepEqual(summary.buildingSummaryList, [
      { name: 'Tower 2', planNum: 4, actualNum: all.totalElements },
    ]);
    // Each count in the summary has to equal the total of a list filtered by that status.
    for (const { status, count } of summary.statusSummaryList)
      assert.equal((await list({ buildingCodeList, statusList: [status] })).totalElements, count, status);
    assert.ok(all.content.some(({ status }) => status === 'IP'));
    const abnormal = await list({ startDate: '', endDate: '', abnormalElapsedTimeFlag: true });
    // More than the page size of 30, so the total has to reach beyond the patrols in `content`.
    assert.ok(abnormal.totalElements > 30);
    // Actual time is in seconds and the plan in minutes. 2880 seconds against 15 minutes is 48 -
    // 15 = 33, well over the threshold of 10 that makeRoutes sets.
    for (const { totalActualTime, totalPlanTime } of abnormal.content)
      assert.ok(Math.abs(totalActualTime / 60 - totalPlanTime) > 10);
  });

  it('give a group of master data a new stamp once it has changed', async () => {
    type Stamps = Record<string, string>;
    const stamps = async () => (await ask<{ data: Stamps }>('/patrol/master/check/patrol-master')).data;
    const before = await stamps();
    const tags = await control.records('nfcTags');
    // Dropping one tag changes that group alone; the other stamps have to stay the same, or phones
    // would fetch those groups for nothing.
    await control.replace('nfcTags', tags.slice(1));
    const after = await stamps();
    const changed = Object.keys(after).filter((name) => after[name] !== before[name]);
    assert.deepEqual(changed, ['nfcUpdateTime']);
  });

  it('register a tag for one checkpoint alone, and a second time without a word', async () => {
    const [lobby, stairs, ...others] = await control.records('nfcTags');
    // Takes the tag of the second checkpoint away, so that there is one left to register for.
    await control.replace('nfcTags', [lobby, ...others]);
    const register = (locationId: number, nfcTag: string) =>
      ask<{ status: string; data?: { routeName: string }[] }>(
        `/patrol/nfc/tool/register?locationId=${locationId}&nfcTag=${nfcTag}`,
        false,
        'PUT',
      );
    // The lobby's tag is refused for the stairs, and the answer names the routes that pass the
    // lobby.
    const elsewhere = await register(stairs.patrolLocationId, lobby.tagId);
    assert.equal(elsewhere.status, 'FAILED');
    assert.ok(elsewhere.data?.some(({ routeName }) => routeName === 'Tower 1 lobby, there and back'));
    // The lobby already has a tag, so even an unused one is refused, this time without routes.
    assert.deepEqual(await register(lobby.patrolLocationId, '04ff'), { status: 'FAILED' });
    for (let time = 0; time < 2; time++) {
      assert.deepEqual(await register(stairs.patrolLocationId, '04ff'), { status: 'SUCCESS' });
    }
    const tags = await control.records('nfcTags');
    const registered = tags.filter(({ patrolLocationId }) => patrolLocationId === stairs.patrolLocationId);
    // A single entry after two registrations: the second succeeded without adding a tag.
    assert.deepEqual(
      registered.map(({ tagId, status }) => [tagId, status]),
      [['04ff', 'A']],
    );
  });
});
