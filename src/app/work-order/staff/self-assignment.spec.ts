import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { setUpCore } from '../../core/session/session.testing';
import type { WorkOrder } from '../order/work-order';
import type { WorkOrderDetail } from '../order/work-order-detail';
import { WorkOrderService } from '../work-order.service';
import { SelfAssignment } from './self-assignment';

it.each([
  ['whose it is already is told that they have it', 'HVC-1', true],
  ['who comes second hears whose it is', 'HVC-2', false],
])('an order that is refused: %s', async (_, followUpBy, isTaken) => {
  const refusal = { code: '30021', description: 'Already assigned', status: 409 };
  const workOrders: Partial<WorkOrderService> = {
    openAddFollowUser: (_type, _number, confirm) => confirm(),
    getUserInfo: async () => ({ aamId: 'AAM1', displayName: 'Chan' }) as never,
    staffMeInfo: { staffId: ['HVC-1'], siteCode: ['HVC'] } as never,
    selfAssignWorkOrder: () => throwError(() => refusal),
    getWorkOrderDetail: () => of({ followUpBy } as WorkOrderDetail),
    showSnackbar: vi.fn(),
    local: {
      noteValues: vi.fn(),
    } as never,
  };
  setUpCore([{ provide: WorkOrderService, useValue: workOrders }]);
  const [taken, failed] = [vi.fn(), vi.fn()];
  const order = { workOrderId: 1, siteCode: 'HVC' } as WorkOrder;
  TestBed.inject(SelfAssignment).offer(order, taken, failed);
  await vi.waitFor(() => expect(taken.mock.calls.length + failed.mock.calls.length).toBe(1));
  if (isTaken) expect(taken).toHaveBeenCalledWith(expect.objectContaining({ followUpBy: 'HVC-1' }));
  else expect(failed).toHaveBeenCalledWith(refusal);
});
