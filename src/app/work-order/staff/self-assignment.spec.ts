import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { setUpCore } from '../../core/session/session.testing';
import type { WorkOrder } from '../order/work-order';
import type { WorkOrderDetail } from '../order/work-order-detail';
import { WorkOrderService } from '../work-order.service';
import { SelfAssignment } from './self-assignment';

const order = { workOrderId: 1, siteCode: 'HVC', ovkstatus: 'UNASSIGNED' } as WorkOrder;
const staffAt = (...sites: string[]) => ({
  staffNo: '1',
  staff: sites.map((siteCode) => ({ staffID: `${siteCode}-1`, siteCode, userID: 'AAM1001', tradeCode: 'E' })),
});

describe('whoever takes an order', () => {
  const workOrders = {
    openAddFollowUser: (_type: string, _number: string, confirm: () => void) => confirm(),
    getUserInfo: async () => ({ aamId: 'AAM1001', displayName: 'Chan' }),
    selfAssignWorkOrder: vi.fn(),
    getWorkOrderDetail: vi.fn(),
    showSnackbar: vi.fn(),
    showFailure: vi.fn(),
    showNotStaffAtSite: vi.fn(),
    local: { noteValues: vi.fn() },
  };
  const [taken, failed] = [vi.fn(), vi.fn()];
  let core: ReturnType<typeof setUpCore>;

  const take = () => TestBed.inject(SelfAssignment).offer(order, TestBed.inject(DestroyRef), taken, failed);

  beforeEach(() => {
    vi.clearAllMocks();
    core = setUpCore([{ provide: WorkOrderService, useValue: workOrders }]);
    core.signIn();
    workOrders.selfAssignWorkOrder.mockReturnValue(of(null));
  });

  it('is known as staff first, also when that has failed before', async () => {
    const staffMe = () => core.asked('workorder/staff/me');
    take();
    (await staffMe()).flush(null, { status: 500, statusText: 'Out of order' });
    await vi.waitFor(() => expect(failed).toHaveBeenCalledOnce());
    expect(workOrders.selfAssignWorkOrder).not.toHaveBeenCalled();

    take();
    (await staffMe()).flush(staffAt('HVC', 'KTP'));
    await vi.waitFor(() => expect(taken).toHaveBeenCalledOnce());
    const assignment = expect.objectContaining({ followUpBy: 'HVC-1', ovkstatus: 'PENDING' });
    expect(workOrders.selfAssignWorkOrder).toHaveBeenCalledExactlyOnceWith(1, assignment);
  });

  it('hears that they are no staff at its site', async () => {
    take();
    (await core.asked('workorder/staff/me')).flush(staffAt('KTP'));
    await vi.waitFor(() => expect(workOrders.showNotStaffAtSite).toHaveBeenCalledOnce());
    expect(workOrders.selfAssignWorkOrder).not.toHaveBeenCalled();
  });

  it.each([
    ['has it already, and is told so', 'HVC-1', true],
    ['comes second, and hears whose it is', 'HVC-2', false],
  ])('%s', async (_, followUpBy, isTaken) => {
    const refusal = { code: '30021', description: 'Already assigned', status: 409 };
    workOrders.selfAssignWorkOrder.mockReturnValue(throwError(() => refusal));
    workOrders.getWorkOrderDetail.mockReturnValue(of({ followUpBy } as WorkOrderDetail));
    take();
    (await core.asked('workorder/staff/me')).flush(staffAt('HVC'));
    await vi.waitFor(() => expect(taken.mock.calls.length + failed.mock.calls.length).toBe(1));
    if (isTaken) expect(taken).toHaveBeenCalledWith(expect.objectContaining({ followUpBy: 'HVC-1' }));
    else expect(workOrders.showFailure).toHaveBeenCalledWith(refusal, undefined);
  });
});
