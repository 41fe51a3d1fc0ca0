import { TestBed } from '@angular/core/testing';
import { InitDataService } from '../../core/pages/init-data.service';
import { setUpCore } from '../../core/session/session.testing';
import { StaffMeService } from './staff-me.service';

describe('StaffMeService', () => {
  let core: ReturnType<typeof setUpCore>;
  let service: StaffMeService;

  beforeEach(() => {
    core = setUpCore();
    service = TestBed.inject(StaffMeService);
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
    expect(service.staffMeInfo()).toEqual({
      staffNo: '201001',
      tradeCode: 'E',
      staffId: ['HVC-1', 'KTP-1'],
      siteCode: ['HVC', 'KTP'],
      userIDs: ['AAM1', 'AAM1'],
    });
    await learn('AAM2');
    expect(service.staffMeInfo().userIDs).toEqual(['AAM2', 'AAM2']);

    core.setOnline(false);
    TestBed.inject(InitDataService).userLeft.next();
    expect(await service.updateStaffMe()).toBe(true);
    expect(service.staffMeInfo().userIDs).toEqual(['AAM2', 'AAM2']);

    core.signIn({ aamId: 'AAM3' });
    expect(await service.updateStaffMe()).toBe(false);
  });

  it('after seconds without an answer takes the stored record, and the late one when it comes', async () => {
    await learn('AAM1');
    TestBed.inject(InitDataService).userLeft.next();
    vi.useFakeTimers();
    const known = service.updateStaffMe();
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect([await known, service.staffMeInfo().tradeCode]).toEqual([true, 'E']);
    await answer('AAM1', 'P');
    expect(service.staffMeInfo().tradeCode).toBe('P');
  });

  it('asks once of a user who is no staff', async () => {
    core.signIn();
    const learnt = service.updateStaffMe();
    (await core.asked('workorder/staff/me')).flush({ staffNo: '', staff: [] });
    expect([await learnt, await service.updateStaffMe()]).toEqual([true, true]);
    core.server.verify();
  });

  it('asks again by itself while a screen needs it', async () => {
    core.signIn({ aamId: 'AAM1' });
    vi.useFakeTimers();
    const needed = service.untilKnown.subscribe();
    const asked = () => core.server.expectOne(({ url }) => url.endsWith('workorder/staff/me'));
    await vi.advanceTimersByTimeAsync(0);
    asked().flush(null, { status: 503, statusText: 'Busy' });
    await vi.advanceTimersByTimeAsync(15_000);
    vi.useRealTimers();
    await answer('AAM1');
    await vi.waitFor(() => expect(service.isKnown()).toBe(true));
    expect(needed.closed).toBe(true);
  });
});
