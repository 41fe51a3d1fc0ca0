import assert from 'node:assert/strict';
import { after, before, beforeEach, describe, it } from 'node:test';
import { Control } from '../control-client.ts';
import type { Role } from '../users/accounts.ts';
import { changeWorkOrder } from './door.ts';
import { makeWorkOrder, type WorkOrder, type WorkOrderRecord } from './work-orders.ts';
import { type RunningBackEnd, startBackEnd } from '../start.ts';

const noon = Date.parse('2027-01-04T12:00:00+08:00');
const at = (time: string) => new Date(`2027-01-${time}+08:00`).toISOString();

interface Page {
  content: WorkOrder[];
  totalElements: number;
  totalPages: number;
}
interface Group {
  status: string;
  orders: WorkOrder[];
  count: number;
}

describe('work orders of the back end', () => {
  let server: RunningBackEnd;
  let control: Control;
  let token: string;

  const signIn = async (role: Role) => (token = (await control.signIn(role)).access_token);
  const hold = (...orders: Partial<WorkOrderRecord>[]) =>
    control.replace(
      'workOrders',
      orders.map((fields, index) =>
        makeWorkOrder({ workOrderId: index + 1, reportTime: at('04T10:00'), ...fields }),
      ),
    );

  async function ask<T = { code: string }>(path: string, body?: unknown): Promise<T> {
    const form = body instanceof FormData;
    const answer = await fetch(`${server.url}/brellin-workplace-app-api/workorder/${path}`, {
      method: body === undefined ? 'GET' : 'POST',
      headers: {
        Authorization: `Bearer ${token}`,
        ...(body === undefined || form ? {} : { 'Content-Type': 'application/json' }),
      },
      body: form ? body : JSON.stringify(body),
    });
    return (await answer.json()) as T;
  }
  const ids = (orders: WorkOrder[]) => orders.map(({ workOrderId }) => workOrderId);

  before(async () => {
    server = await startBackEnd();
    control = new Control(server.url);
  });
  beforeEach(async () => {
    await control.reset(noon);
    await signIn('technician');
  });
  after(() => server.close());

  it('begins with a full day for the technician', async () => {
    const cards = await ask<{ status: string; workOrderPage: Page }[]>(
      'allForCard?followUpBy=HVC-201001&followUpBy=KTP-201001',
    );
    const counts = Object.fromEntries(
      cards.map(({ status, workOrderPage }) => [status, workOrderPage.totalElements]),
    );
    assert.equal(counts['UNASSIGNED'], 0);
    for (const status of ['PENDING', 'IN_PROGRESS', 'COMPLETED']) assert.ok(counts[status] > 2, status);
    const today = await ask<{ workOrderPage: Page }>(`schedule?selectedDate=${at('04T00:00')}&selectedTab=`);
    assert.ok(today.workOrderPage.totalElements > 2);
  });

  it('pages orders of one minute by their last time and the ids that are known', async () => {
    await hold(...Array.from({ length: 25 }, () => ({})));
    const [{ workOrderPage }] = await ask<{ workOrderPage: Page }[]>('allForCard');
    const known = ids(workOrderPage.content);
    while (known.length < 25) {
      const path = `allAndDeltaChange?status=UNASSIGNED&fromDate=${noon}&lastRecordDate=${at('04T10:00')}`;
      const next = await ask<{ workOrderPage: Page }>(path, { excludedIds: known });
      assert.equal(next.workOrderPage.totalElements, 25);
      assert.ok(next.workOrderPage.content.length);
      known.push(...ids(next.workOrderPage.content));
    }
    assert.equal(new Set(known).size, 25);
  });

  it('tells what the office has changed since a time', async () => {
    await hold({}, {}, {});
    await changeWorkOrder(control, 2, { ovkstatus: 'PENDING', followUpBy: 'HVC-202001' });
    const changes = (exclude: number[]) => ask<Group[]>(`deltaChangeNew?fromDate=${noon}`, exclude);
    const told = (groups: Group[]) => groups.map(({ status, orders, count }) => [status, ids(orders), count]);
    const rest = [
      ['IN_PROGRESS', [], 0],
      ['COMPLETED', [], 0],
    ];
    assert.deepEqual(told(await changes([])), [['UNASSIGNED', [], 2], ['PENDING', [2], 1], ...rest]);
    assert.deepEqual(told(await changes([2])), [['UNASSIGNED', [], 2], ['PENDING', [], 1], ...rest]);
  });

  it('filters', async () => {
    await hold(
      { orderType: 'CM', tenantName: 'Juniper Lane Coffee' },
      { orderType: 'CM', actualTradeCode: 'L' },
      { orderType: 'B', sourceType: 'NEARMISS', buildingId: 102 },
      { orderType: 'PM', createdDate: at('03T23:59'), scheduled: true, assignedBy: 'AAM1001' },
      { orderType: 'C', siteCode: 'SHM' },
    );
    const cases: [query: string, found: number[]][] = [
      ['', [1, 2, 3, 4]],
      ['orderTypes=TCM&orderTypes=B', [1, 3]],
      ['orderTypes=LCM', [2]],
      ['trade=O', [2]],
      ['buildings=102', [3]],
      ['isNearMiss=true', [3]],
      ['assignedByMe=true', [4]],
      ['scheduled=true', [4]],
      [`creationFromDate=${at('03T00:00')}&creationToDate=${at('04T00:00')}`, [4]],
      ['searchText=juniper', [1]],
      ['status=COMPLETED', []],
    ];
    for (const [query, found] of cases) {
      const { content } = await ask<Page>(`all?page=0&${query}`);
      assert.deepEqual(ids(content).sort(), found, query);
    }
  });

  it('plans orders by the days at the sites', async () => {
    const planned = (start: string | null, end: string | null) => ({
      scheduled: true,
      targetStartTime: start && at(start),
      targetCompletionTime: end && at(end),
    });
    await hold(
      planned('05T00:30', '05T02:00'),
      planned('04T09:00', '05T00:00'),
      planned(null, '05T18:00'),
      planned('04T09:00', null),
      { ...planned('05T09:00', '05T10:00'), scheduled: false },
    );
    const day = (tab: string) =>
      ask<{ workOrderPage: Page }>(`schedule?selectedDate=${at('05T00:00')}&selectedTab=${tab}`);
    assert.deepEqual(ids((await day('')).workOrderPage.content), [3, 1]);
    assert.deepEqual(ids((await day('onGoing')).workOrderPage.content), [2]);
    const dots = await ask<{ showDot: boolean }[]>(
      `getDateDotList?fromDate=${at('03T00:00')}&toDate=${at('06T00:00')}`,
    );
    assert.deepEqual(
      dots.map(({ showDot }) => showDot),
      [false, true, true, false],
    );
  });

  it('takes an order from its assignment to its signature', async () => {
    await hold({ tenantName: 'Juniper Lane Coffee' });
    const triggeredBy = 'AAM1001';
    const assignment = { followUpBy: 'HVC-201001', assignedDate: at('04T10:30'), triggeredBy };
    await ask('1/selfAssigned', { ovkstatus: 'PENDING', ...assignment });
    await ask('1', { arrivalTime: at('04T11:00'), triggeredBy });
    await ask('1', { actualStartTime: at('04T11:05'), triggeredBy });
    await ask('remark', { workOrderId: 1, remarks: 'Lamp replaced', triggeredBy });

    const photo = new FormData();
    photo.append('file', new Blob(['photo'], { type: 'image/jpeg' }), '1.jpeg');
    await ask('uploadAttachment/1', photo);
    const completion = new FormData();
    const request = {
      actualCompletionTime: at('04T11:40'),
      satisfaction: 4,
      acceptedBy: triggeredBy,
      triggeredBy,
    };
    completion.append('id', '1');
    completion.append('request', JSON.stringify(request));
    completion.append('signature', new Blob(['drawn'], { type: 'image/png' }), '1.png');
    await ask('1/complete', completion);

    const order = await ask<WorkOrder>('1');
    assert.equal(order.ovkstatus, 'COMPLETED');
    assert.equal(order.followUpBy, 'HVC-201001');
    assert.equal(order.arrivalTime, at('04T11:00'));
    assert.equal(order.remarks[0].remarks, 'Lamp replaced');
    assert.deepEqual(
      order.documents.map(({ isSignature }) => isSignature),
      [false, true],
    );
    assert.ok(!('log' in order));
    const log = await ask<{ actionType: string }[]>('getWorkOrderLogList?workOrderId=1');
    assert.deepEqual(
      log.map(({ actionType }) => actionType),
      ['SELF-ASSIGNED', 'ARRIVED', 'ACTUAL_START', 'COMPLETED'],
    );
  });

  it('refuses what a user may not do or what comes too late', async () => {
    const arrival = { arrivalTime: at('04T11:00') };
    await hold(
      {},
      { status: 'P' },
      { siteCode: 'SHM' },
      { ovkstatus: 'PENDING', followUpByName: 'Alan Mok' },
    );
    const cases: [why: string, role: Role, path: string, body: unknown, code: string][] = [
      ['may not assign', 'technician', '1/assignedTo', { followUpByUserId: 'AAM2001' }, '10002'],
      ['no work orders at all', 'assistant', 'all', undefined, '10002'],
      ['closed in the office', 'technician', '2', arrival, '30020'],
      ['closed, too', 'supervisor', '2/assignedTo', { followUpByUserId: 'AAM2001' }, '30020'],
      ['another site', 'technician', '3', arrival, '10005'],
      ['taken by nobody', 'technician', '1/selfAssigned', { ovkstatus: 'PENDING' }, '40001'],
      ['taken by a colleague', 'technician', '4/selfAssigned', { ovkstatus: 'PENDING' }, '30021'],
      ['an apprentice', 'supervisor', '1/assignedTo', { followUpByUserId: 'AAM2005' }, '30022'],
      ['a long remark', 'technician', 'remark', { workOrderId: 1, remarks: 'x'.repeat(121) }, '40001'],
    ];
    for (const [why, role, path, body, code] of cases) {
      await signIn(role);
      assert.equal((await ask(path, body)).code, code, why);
    }
    const check = (userId: string) => ask<unknown>(`ACLEvaluationForSelectedStaff/${userId}?workOrderId=1`);
    assert.equal(await check('AAM2001'), true);
    assert.equal(((await check('AAM2005')) as { code: string }).code, '30022');
  });

  it('lists the staff of a site with their workload', async () => {
    await hold({ ovkstatus: 'PENDING', followUpBy: 'HVC-202001' });
    interface Staff {
      content: { staffID: string; workOrders?: unknown }[];
      totalPages: number;
    }
    const staff = (query: string) => ask<Staff>(`staff/paging?siteCode=HVC&tradeCode=E&${query}`);
    const first = await staff('page=0&search=&showWorkOrderStats=true');
    assert.equal(first.content.length, 10);
    assert.equal(first.totalPages, 2);
    const [lee] = (await staff('search=lee chi&showWorkOrderStats=true')).content;
    assert.equal(lee.staffID, 'HVC-202001');
    assert.deepEqual(lee.workOrders, [
      { status: 'PENDING', count: 1 },
      { status: 'IN_PROGRESS', count: 0 },
    ]);
  });
});
