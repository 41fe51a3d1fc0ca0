import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../core/session/session.testing';
import { nobody } from './staff-me-info';
import { StaffMeService } from './staff-me.service';
import { WorkOrderService } from './work-order.service';

it('finds out once who a user is as staff, and offline takes the last answer', async () => {
  const core = setUpCore();
  const service = TestBed.inject(StaffMeService);
  const workOrders = TestBed.inject(WorkOrderService);
  const learn = async (userID: string) => {
    core.signIn({ aamId: userID });
    const learnt = service.updateStaffMe();
    const staff = ['HVC', 'KTP'].map((siteCode) => ({
      staffID: `${siteCode}-1`,
      siteCode,
      userID,
      tradeCode: 'E',
    }));
    (await core.asked('workorder/staff/me')).flush({ staffNo: '201001', staff });
    await learnt;
  };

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
