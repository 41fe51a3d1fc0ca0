import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, of, Subject, throwError } from 'rxjs';
import { AppService } from '../../core/requests/app.service';
import { type ApiError, isUnanswered, NoAnswer } from '../../core/requests/api-error';
import { HttpOauth } from '../../core/requests/http-oauth';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import { PhotoCapture } from '../../core/photos/photo-capture';
import type { WorkOrder } from '../order/work-order';
import type { WorkOrderDetail } from '../order/work-order-detail';
import { nobody } from '../staff/staff-me-info';
import { StaffMeService } from '../staff/staff-me.service';
import { WorkOrderService } from '../work-order.service';
import { OpenedOrder } from './opened-order';
import {
  actualStarted,
  arrived,
  arrivedAndStarted,
  completed,
  photoAdded,
  remarkAdded,
} from './order-changes';

const onServer: WorkOrder = {
  workOrderId: 7,
  workOrderNo: '2700007',
  orderType: 'CM',
  ovkstatus: 'PENDING',
  status: 'A',
  siteCode: 'HVC',
  createdBy: 'PMS',
  createdDate: '2027-01-03T01:00:00.000Z',
};
const time = new Date('2027-01-04T02:05:42.123Z');

describe('OpenedOrder', () => {
  const http = { get: vi.fn(), post: vi.fn(() => NEVER) };
  let core: ReturnType<typeof setUpCore>;
  let workOrders: WorkOrderService;
  let storage: CustomStorage;
  let order: OpenedOrder;

  const stored = () => storage.get<WorkOrderDetail>('workorder:detail:7');
  const open = async (fields: Partial<WorkOrder> = {}) => {
    http.get.mockReturnValue(of({ ...onServer, ...fields }));
    await order.load(7);
  };

  beforeEach(() => {
    core = setUpCore([
      OpenedOrder,
      { provide: HttpOauth, useValue: http },
      { provide: PhotoCapture, useValue: {} },
      { provide: StaffMeService, useValue: { untilKnown: EMPTY, staffMeInfo: () => nobody } },
    ]);
    core.signIn({ operationCodeList: ['WO_OP:uWOCM'] });
    storage = TestBed.inject(CustomStorage);
    workOrders = TestBed.inject(WorkOrderService);
    order = TestBed.inject(OpenedOrder);
  });
  afterEach(() => vi.useRealTimers());

  it('shows the stored copy while a change waits, online too, and the server’s order once it is sent', async () => {
    await open();
    await order.record(remarkAdded('Replaced the ballast'));
    await open({ description: 'As the server knows it' });
    expect(order.workOrderDetail()?.remarks).toMatchObject([{ remarks: 'Replaced the ballast' }]);
    expect(order.isUnsynced()).toBe(true);

    const [item] = (await workOrders.getUnsyncContent()) ?? [];
    await workOrders.removeUnsyncContentItem(item.id);
    await vi.waitFor(() => expect(order.workOrderDetail()?.description).toBe('As the server knows it'));
    expect(order.isUnsynced()).toBe(false);
  });

  it.each([
    ['is lost', true, [true, false]],
    ['can’t be had without a network', false, [false, true]],
  ])('says that a changed order without its stored copy %s', async (_, isOnline, expected) => {
    await open();
    await order.record(remarkAdded('A remark'));
    await storage.remove('workorder:detail:7');
    core.setOnline(isOnline);
    await order.load(7);
    expect([order.isLost(), isUnanswered(order.failure())]).toEqual(expected);
  });

  it('shows the stored copy when an online device gets no answer, and the error only without one', async () => {
    await open({ description: 'As it was seen last' });
    const load = async (failure: ApiError, id = 7) => {
      http.get.mockReturnValue(throwError(() => failure));
      await order.load(id);
    };
    const refused = { code: '40300', message: 'Refused', description: 'Not yours' };
    await load(refused);
    expect(order.failure()).toBe(refused);

    const later = createEnvironmentInjector([OpenedOrder], TestBed.inject(EnvironmentInjector));
    order = later.get(OpenedOrder);
    await load(new NoAnswer('Timeout'));
    expect([order.workOrderDetail()?.description, order.failure()]).toEqual([
      'As it was seen last',
      undefined,
    ]);
    await load(new NoAnswer('Timeout'), 8);
    expect(order.failure()?.message).toBe('Timeout');
  });

  it('brings a stored copy up to date once the server may answer', async () => {
    await open({ description: 'As it was seen last' });
    core.setOnline(false);
    const later = createEnvironmentInjector([OpenedOrder], TestBed.inject(EnvironmentInjector));
    order = later.get(OpenedOrder);
    await order.load(7);
    expect(order.workOrderDetail()?.description).toBe('As it was seen last');

    // The first answer is lost as well
    http.get.mockClear().mockReturnValueOnce(throwError(() => new NoAnswer('Timeout')));
    const asked = async (times: number) => {
      core.setOnline(true);
      await vi.waitFor(() => expect(http.get).toHaveBeenCalledTimes(times), 5000);
      await vi.waitFor(() => expect(order.isLoading()).toBe(false));
    };
    await asked(1);
    expect(order.workOrderDetail()?.description).toBe('As it was seen last');
    http.get.mockReturnValue(of({ ...onServer, description: 'As the server knows it' }));
    await asked(2);
    expect(order.workOrderDetail()?.description).toBe('As the server knows it');
    later.destroy();
  });

  it('leaves a slow answer its time while the stored copy stands in', async () => {
    await open({ description: 'As it was seen last' });
    const answer = new Subject<WorkOrder>();
    http.get.mockClear().mockReturnValue(answer);
    vi.useFakeTimers();
    TestBed.inject(AppService).listenNetWork();
    const later = createEnvironmentInjector([OpenedOrder], TestBed.inject(EnvironmentInjector));
    order = later.get(OpenedOrder);
    void order.load(7);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(order.workOrderDetail()?.description).toBe('As it was seen last');
    expect(http.get).toHaveBeenCalledTimes(1);
    answer.next({ ...onServer, description: 'As the server knows it' });
    expect(order.workOrderDetail()?.description).toBe('As the server knows it');
    later.destroy();
  });

  it('doesn’t let an answer undo a change that was made while it was on its way', async () => {
    await open();
    const answer = new Subject<WorkOrder>();
    http.get.mockClear().mockReturnValue(answer);
    void order.load();
    await vi.waitFor(() => expect(http.get).toHaveBeenCalled());
    await order.record(arrived(time));
    answer.next(onServer);
    expect(order.workOrderDetail()?.ovkstatus).toBe('IN_PROGRESS');
  });

  it('remembers where the lists have the order, also when it is loaded again after a move', async () => {
    await open();
    await order.record(arrived(time));
    await order.load();
    expect(order.entryDetailStatus).toBe('PENDING');
  });

  it('keeps a change for the server, for the lists and in the stored copy', async () => {
    await open();
    await order.record(arrivedAndStarted(time));
    const arrivalTime = time.toISOString();
    const params = { arrivalTime, actualStartTime: arrivalTime };
    expect(await workOrders.getUnsyncContent()).toMatchObject([
      {
        actionType: 'ARRIVE_ACTUAL',
        workOrderId: 7,
        params: {
          ...params,
          createdBy: 'PMS',
          createdDate: onServer.createdDate,
          triggeredBy: 'AAM1001',
        },
      },
    ]);
    expect(workOrders.local.unSyncChangeDatas[7]).toEqual(params);
    expect(await stored()).toMatchObject({
      ovkstatus: 'IN_PROGRESS',
      arrivalTime: '2027-01-04T02:05:00.000Z',
    });
    expect(order.operateType()).toBe('IN_PROGRESS');
  });

  it('changes nothing when the device can’t store the change', async () => {
    await open();
    vi.spyOn(storage, 'change').mockRejectedValue(new Error('Full'));
    const tell = vi.spyOn(workOrders, 'showSnackbar').mockReturnValue();
    expect(await order.record(arrived(time))).toBe(false);
    expect(tell).toHaveBeenCalledOnce();
    expect([
      order.workOrderDetail()?.ovkstatus,
      order.isUnsynced(),
      workOrders.local.unSyncChangeDatas,
    ]).toEqual(['PENDING', false, {}]);
  });

  it('reports no status for a time that is added to a completed order', async () => {
    await open({ ovkstatus: 'COMPLETED' });
    await order.record(arrived(time));
    await order.record(actualStarted(time));
    expect(order.workOrderDetail()).toMatchObject({
      ovkstatus: 'COMPLETED',
      arrivalTime: expect.any(String),
    });
    expect(order.operateType()).toBeNull();
  });

  it('shows a stored copy with all that is queued, each change once, though the app was closed at once', async () => {
    await open({ scheduled: true, targetStartTime: time.toISOString() });
    const before = await stored();
    const changes = [
      arrivedAndStarted(time),
      remarkAdded('Twice the same'),
      remarkAdded('Twice the same'),
      photoAdded('data:image/jpeg;base64,aGk='),
      completed(time),
    ];
    for (const change of changes) await order.record(change);
    const shown = order.workOrderDetail();
    expect(shown).toMatchObject({
      ovkstatus: 'COMPLETED',
      actualStartTime: '2027-01-04T02:05:00.000Z',
      actualCompletionTime: '2027-01-04T02:05:00.000Z',
      remarks: [{ remarks: 'Twice the same' }, { remarks: 'Twice the same' }],
      documents: [{ url: expect.stringMatching('^photo:') }],
    });

    for (const copy of [before, shown]) {
      await storage.set('workorder:detail:7', copy);
      const later = createEnvironmentInjector([OpenedOrder], TestBed.inject(EnvironmentInjector));
      await later.get(OpenedOrder).load(7);
      expect(later.get(OpenedOrder).workOrderDetail()).toEqual(shown);
    }
  });

  const button = () => [order.assignBtnInfo().btnText.replace('WORK_ORDER.', ''), order.isProgessCompleted()];

  it.each<[string, Partial<WorkOrder>, string[], string, boolean]>([
    ['unassigned', { ovkstatus: 'UNASSIGNED' }, ['OVK_OP:aWOApp'], 'ASSIGN', false],
    ['unassigned, no right to assign', { ovkstatus: 'UNASSIGNED' }, [], 'SELF_ASSIGN', false],
    ['pending', {}, [], 'ARRIVE', false],
    ['arrived', { ovkstatus: 'IN_PROGRESS' }, [], 'ACTUAL_START', false],
    ['started', { ovkstatus: 'IN_PROGRESS', actualStartTime: time.toISOString() }, [], 'COMPLETE', false],
    [
      'completed for a tenant',
      { ovkstatus: 'COMPLETED', tenantName: 'Harbour Ltd.' },
      [],
      'ACCEPTANCE_DETAILS',
      false,
    ],
    ['completed without one', { ovkstatus: 'COMPLETED', tenantName: 'NON-Tenant' }, [], 'COMPLETE', true],
  ])('offers the next step of an order that is %s', async (_, fields, codes, text, disabled) => {
    core.signIn({ operationCodeList: codes });
    await open(fields);
    expect(button()).toEqual([text, disabled]);
  });

  it('keeps the button once the tenant’s acceptance has begun', async () => {
    await open({ ovkstatus: 'IN_PROGRESS', actualStartTime: time.toISOString() });
    order.isAcceptanceDetails.set(true);
    await open({ ovkstatus: 'PENDING' });
    expect(button()).toEqual(['COMPLETE', false]);
  });

  it.each([
    ['UNASSIGNED', 'PENDING', 'PENDING'],
    ['IN_PROGRESS', 'IN_PROGRESS', null],
  ] as const)('an assignment makes %s %s', async (ovkstatus, after, reported) => {
    await open({ ovkstatus });
    order.followedUpBy('S1', 'Lee Chi Wai');
    expect(order.workOrderDetail()).toMatchObject({ ovkstatus: after, followUpByName: 'Lee Chi Wai' });
    expect(order.operateType()).toBe(reported);
  });

  it.each([
    ['A', 'CM', true],
    ['C', 'CM', false],
    ['P', 'CM', false],
    ['A', 'PM', false],
    ['A', 'X', false],
  ])('with status %s and type %s may be edited: %s', async (status, orderType, may) => {
    await open({ status, orderType });
    expect(order.isEditable()).toBe(may);
  });
});
