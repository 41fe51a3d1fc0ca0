import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HttpOauth } from '../requests/http-oauth';
import { SessionTokens } from '../session/session-tokens';
import { UserState } from '../session/user-state';
import { PushNotificationService } from './push-notification.service';
import { type PushPayload } from './push-payload';

const WORK_ORDERS = '/admin/workOrderTabs/workorder/home';
const byId = { id: 7, isNotificationEnter: true };

describe('a tapped notification', () => {
  const router = {
    navigate: vi.fn(),
    createUrlTree: ([path]: string[], { queryParams }: { queryParams: Record<string, string> }) =>
      `${path}?${new URLSearchParams(queryParams)}`,
    url: '/admin/communication',
  };
  const accepted = vi.fn();
  const documents = { open: vi.fn() };
  let push: PushNotificationService;

  beforeEach(async () => {
    const { NotifiedEDocumentService } = await import('../../communication/notified-e-document.service');
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: Router, useValue: router },
        { provide: HttpOauth, useValue: {} },
        { provide: SessionTokens, useValue: { accepted } },
        { provide: NotifiedEDocumentService, useValue: documents },
      ],
    });
    push = TestBed.inject(PushNotificationService);
  });

  const siteFilter = { siteCode: 'T1', unit: 'day', value: 7, isUrgentDefect: true };

  it.each<[PushPayload, string, unknown]>([
    [{ type: 'NEW_CIRCULAR', targetId: 7 }, '/admin/circularMemo', byId],
    [{ type: 'INSTRUCTION_ACK_REMINDER', targetId: 7 }, '/admin/instruction', byId],
    [{ type: 'PENDING_WORK_ORDER', targetId: 7 }, WORK_ORDERS, byId],
    [{ type: 'UNASSIGNED_WORK_ORDER', targetId: 7 }, WORK_ORDERS, { selectMenu: 'Unassigned' }],
    [{ type: 'WORK_ORDER_IN_PROGRESS', targetId: 7 }, WORK_ORDERS, { selectMenu: 'Progress' }],
    [{ type: 'GENERAL_DEFECT_ASSIGNED', targetId: 7 }, '/admin/defectReport/features/report-detail', byId],
    [{ type: 'DEFECT_OUTSTANDING', queryParam: siteFilter }, '/admin/notifications/outstanding', siteFilter],
    [
      { type: 'DEFECT_OUTSTANDING', queryParam: JSON.stringify(siteFilter) },
      '/admin/notifications/outstanding',
      siteFilter,
    ],
  ])('%o leads to %s', async (payload, path, queryParams) => {
    await push.goDetail(payload);
    expect(router.navigate).toHaveBeenCalledExactlyOnceWith([path], { queryParams });
    expect(push.isPushNotificationRoute).toBe(true);
  });

  it.each([
    ['leads back to the page', '/admin/instruction?id=7', '/admin/instruction?id=7'],
    ['leads to no page that the user has left', '/admin/communication', null],
  ])('the sign-in after a session that ended %s', async (_, current, kept) => {
    localStorage.clear();
    router.url = '/admin/instruction?id=7';
    router.navigate.mockResolvedValueOnce(true);
    await push.goDetail({ type: 'NEW_INSTRUCTION', targetId: 7 });
    router.url = current;
    TestBed.inject(UserState).forget();
    expect(localStorage.getItem('preserveStateUrl')).toBe(kept);
  });

  it('waits for the sign-in of whoever is signed out, and holds up none of its pages', async () => {
    localStorage.clear();
    router.url = '/login';
    accepted.mockReturnValueOnce(false);
    await push.goDetail({ type: 'NEW_INSTRUCTION', targetId: 7 });
    expect(localStorage.getItem('preserveStateUrl')).toBe('/admin/instruction?id=7&isNotificationEnter=true');
    expect(router.navigate).not.toHaveBeenCalled();
    expect(push.isPushNotificationRoute).toBe(false);
  });

  it.each(['SOMETHING_NEW', 'toString'])('of the unknown type "%s" leads nowhere', async (type) => {
    await push.goDetail({ type, targetId: 7 });
    expect(router.navigate).not.toHaveBeenCalled();
  });

  it('opens an e-document in place', async () => {
    await push.goDetail({ type: 'NEW_E_PAYSLIP', targetId: 'P7' });
    expect(documents.open).toHaveBeenCalledExactlyOnceWith({ type: 'ePayslip', targetId: 'P7' });
    expect(push.isPushNotificationRoute).toBe(false);
    expect(router.navigate).not.toHaveBeenCalled();
  });
});
