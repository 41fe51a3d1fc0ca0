import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { WorkOrderService } from '../work-order.service';
import { nobody } from './staff-me-info';
import { StaffMeService } from './staff-me.service';

describe('StaffMeService', () => {
  let core: ReturnType<typeof setUpCore>;
  let service: StaffMeService;
  let workOrders: WorkOrderService;

  beforeEach(() => {
    core = setUpCore();
    service = TestBed.inject(StaffMeService);
    workOrders = TestBed.inject(WorkOrderService);
  });

  const answer = async (userID: string, tradeCode = 'E') => {
    const staff = ['HVC', 'KTP'].map((siteCode) => ({
      staffID: `${siteCode}-1`,
      siteCode,
      userID,
      tradeCode,
    }));
    (await core.asked('workorder/staff/me')).flush({ staffNo: '201001', staff });
  };
  const learn = async (userID: string) => {
    core.signIn({ aamId: userID });
    const learnt = service.updateStaffMe();
    await answer(userID);
    await learnt;
  };

  it('finds out once who a user is as staff, and offline takes the last answer', async () => {
    await learn('AAM1');
    await service.updateStaffMe();
    core.server.verify();
    expect(workOrders.staffMeInfo).toEqual({
      staffNo: '201001',
      tradeCode: 'E',
      staffId: ['HVC-1', 'KTP-1'],
      siteCode: ['HVC', 'KTP'],
      userIDs: ['AAM1', 'AAM1'],
    });
    await learn('AAM2');
    expect(workOrders.staffMeInfo.userIDs).toEqual(['AAM2', 'AAM2']);

    core.setOnline(false);
    workOrders.setMyTrade(nobody);
    expect(await service.updateStaffMe()).toBe(true);
    expect(workOrders.staffMeInfo.userIDs).toEqual(['AAM2', 'AAM2']);

    core.signIn({ aamId: 'AAM3' });
    expect(await service.updateStaffMe()).toBe(false);
  });

  it('after seconds without an answer takes the stored record, and the late one when it comes', async () => {
    await learn('AAM1');
    workOrders.setMyTrade(nobody);
    vi.useFakeTimers();
    const known = service.updateStaffMe();
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect([await known, workOrders.staffMeInfo.tradeCode]).toEqual([true, 'E']);
    await answer('AAM1', 'P');
    expect(workOrders.staffMeInfo.tradeCode).toBe('P');
  });
});
