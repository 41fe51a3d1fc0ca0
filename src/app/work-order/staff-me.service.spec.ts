import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import { InitDataService } from '../core/init-data.service';
import { NoAnswer } from '../core/requests/api-error';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import { nobody, type StaffMeInfo } from './staff-me-info';
import { StaffMeService } from './staff-me.service';
import { WorkOrderService } from './work-order.service';

const row = (siteCode: string, staffID: number) => ({ siteCode, staffID, userID: 'A1', tradeCode: 'E' });
const answer = { staffNo: '201001', staff: [row('HVC', 11), row('KTP', 12)] };
const known: StaffMeInfo = {
  staffNo: '201001',
  tradeCode: 'E',
  staffId: [11, 12],
  siteCode: ['HVC', 'KTP'],
  userIDs: ['A1', 'A1'],
};

describe('the user as staff', () => {
  const stored = new Map<string, unknown>();
  const userLeft = new Subject<void>();
  const user = { currentUserInfo: { aamId: 'A1' } };
  const online = signal(true);
  const workOrders = {
    staffMeInfo: nobody,
    setMyTrade: vi.fn((info: StaffMeInfo) => void (workOrders.staffMeInfo = info)),
    getStaffMe: vi.fn(),
  };

  /** Begins a run of the app on the same device. */
  const restart = () => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        { provide: WorkOrderService, useValue: workOrders },
        { provide: UserService, useValue: user },
        { provide: InitDataService, useValue: { userLeft } },
        { provide: Network, useValue: { online } },
        {
          provide: CustomStorage,
          useValue: {
            get: async (key: string) => stored.get(key),
            set: async (key: string, data: unknown) => void stored.set(key, data),
          },
        },
      ],
    });
    workOrders.staffMeInfo = nobody;
    vi.clearAllMocks();
    return TestBed.inject(StaffMeService);
  };

  beforeEach(() => {
    stored.clear();
    online.set(true);
    user.currentUserInfo = { aamId: 'A1' };
    workOrders.getStaffMe.mockReturnValue(of(answer));
  });

  it('is asked for once, until the user leaves', async () => {
    const service = restart();
    await service.updateStaffMe();
    await service.updateStaffMe();
    expect(workOrders.getStaffMe).toHaveBeenCalledTimes(1);
    expect(workOrders.staffMeInfo).toEqual(known);
    userLeft.next();
    expect(workOrders.staffMeInfo).toEqual(nobody);
  });

  it('is nobody when the server knows none, whatever was known before', async () => {
    const service = restart();
    workOrders.staffMeInfo = { ...known, userIDs: ['B2'] };
    workOrders.getStaffMe.mockReturnValue(of({ staffNo: '', staff: [] }));
    await service.updateStaffMe();
    expect(workOrders.setMyTrade).toHaveBeenLastCalledWith(nobody);
  });

  it.each([true, false])(
    'comes from the device when the server is out of reach; online: %s',
    async (isOnline) => {
      await restart().updateStaffMe();
      const outOfReach = restart();
      online.set(isOnline);
      workOrders.getStaffMe.mockReturnValue(throwError(() => new NoAnswer('no connection')));
      await outOfReach.updateStaffMe();
      expect(workOrders.staffMeInfo).toMatchObject(known);

      const next = restart();
      user.currentUserInfo = { aamId: 'B2' };
      await next.updateStaffMe();
      expect(workOrders.setMyTrade).toHaveBeenCalledWith(nobody);
    },
  );

  it('fails when the server refuses', async () => {
    const refusal = { code: '99999', message: 'no', description: 'no' };
    const service = restart();
    workOrders.getStaffMe.mockReturnValue(throwError(() => refusal));
    await expect(service.updateStaffMe()).rejects.toBe(refusal);
    expect(workOrders.setMyTrade).not.toHaveBeenCalled();
  });
});
