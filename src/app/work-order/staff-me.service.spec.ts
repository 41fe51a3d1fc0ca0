import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import { nobody, type StaffMeInfo } from './staff-me-info';
import { StaffMeService } from './staff-me.service';
import { WorkOrderService } from './work-order.service';

it('finds out once who a user is as staff, and offline takes the last answer', async () => {
  const online = signal(true);
  const user = { currentUserInfo: { aamId: 'AAM1' } };
  const workOrders = {
    staffMeInfo: nobody,
    setMyTrade: vi.fn((info: StaffMeInfo) => (workOrders.staffMeInfo = info)),
    getStaffMe: vi.fn(() => {
      const userID = user.currentUserInfo.aamId;
      const rows = ['HVC', 'KTP'].map((siteCode) => ({
        staffID: `${siteCode}-1`,
        siteCode,
        userID,
        tradeCode: 'E',
      }));
      return of({ staffNo: '201001', staff: rows });
    }),
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: Network, useValue: { online } },
      { provide: UserService, useValue: user },
      { provide: WorkOrderService, useValue: workOrders },
    ],
  });
  const service = TestBed.inject(StaffMeService);
  await service.updateStaffMe();
  await service.updateStaffMe();
  expect(workOrders.getStaffMe).toHaveBeenCalledOnce();
  const known = {
    staffNo: '201001',
    tradeCode: 'E',
    staffId: ['HVC-1', 'KTP-1'],
    siteCode: ['HVC', 'KTP'],
    userIDs: ['AAM1', 'AAM1'],
  };
  expect(workOrders.staffMeInfo).toEqual(known);

  user.currentUserInfo = { aamId: 'AAM2' };
  await service.updateStaffMe();
  expect(workOrders.staffMeInfo.userIDs).toEqual(['AAM2', 'AAM2']);

  online.set(false);
  workOrders.staffMeInfo = nobody;
  await vi.waitFor(async () =>
    expect(await TestBed.inject(CustomStorage).get('workorder:staffme')).toMatchObject({
      userIDs: ['AAM2', 'AAM2'],
    }),
  );
  await service.updateStaffMe();
  expect(workOrders.staffMeInfo.userIDs).toEqual(['AAM2', 'AAM2']);
});
