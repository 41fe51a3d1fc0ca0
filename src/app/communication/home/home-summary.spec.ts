import { TestBed } from '@angular/core/testing';
import { InitDataService } from '../../core/pages/init-data.service';
import { NoAnswer } from '../../core/requests/api-error';
import { setUpCore } from '../../core/session/session.testing';
import { StaffMeService } from '../../work-order/staff/staff-me.service';
import { HomeSummary } from './home-summary';
import { WorkOrderNotice } from './work-order-notice';

const DOCUMENTS = 'document/user/summary';
const ORDERS = 'workorder/user/summary';
const BUILDINGS = 'pms/building/all';
const CONFIG = 'workOrderNotificationConfig/me';
const summaryOf = (unreadCount: number) => [
  {
    documentType: 'circular',
    unreadCount,
    requireAckCount: 0,
    latestPublishedDocuments: [],
    ackRequiredDocuments: [],
  },
];

describe('what the home page shows', () => {
  let core: ReturnType<typeof setUpCore>;
  let summary: HomeSummary;
  let notice: WorkOrderNotice;

  beforeEach(() => {
    core = setUpCore([HomeSummary, WorkOrderNotice]);
    summary = TestBed.inject(HomeSummary);
    notice = TestBed.inject(WorkOrderNotice);
    vi.spyOn(console, 'error').mockReturnValue();
  });

  const refuse = async (path: string, code: string) =>
    (await core.asked(path)).flush({ code, message: '' }, { status: 400, statusText: 'Refused' });

  it('shows each part as soon as it is there, and tells of one that fails', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp', 'OVK_OP:rWO'] });
    summary.enter(true);
    expect([summary.documents.isLoading(), summary.ownWorkOrders.isLoading()]).toEqual([true, true]);
    (await core.asked(DOCUMENTS)).flush(summaryOf(3));
    expect([summary.documents.isLoading(), summary.ownWorkOrders.isLoading()]).toEqual([false, true]);
    expect(summary.circularAndMemo().unreadCount).toBe(3);
    await refuse(ORDERS, '1');
    await vi.waitFor(() => expect(summary.ownWorkOrders.failure()).toMatchObject({ code: '1' }));
    expect(summary.isOutOfReach()).toBe(false);
  });

  it('keeps what was there until its own answer comes, and nothing for the next user', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp'] });
    summary.enter(true);
    const first = await core.asked(DOCUMENTS);
    summary.enter(true);
    expect(first.cancelled).toBe(true);
    (await core.asked(DOCUMENTS)).flush(summaryOf(2));
    summary.enter(true);
    expect(summary.circularAndMemo().unreadCount).toBe(2);
    (await core.asked(DOCUMENTS)).flush(summaryOf(1));
    expect(summary.circularAndMemo().unreadCount).toBe(1);
    TestBed.inject(InitDataService).userLeft.next();
    expect(summary.documents.value()).toBeUndefined();
  });

  it('makes way for what the user opens, and is asked for again when they stay', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp'] });
    summary.enter(true);
    const first = await core.asked(DOCUMENTS);
    summary.giveWay();
    expect([first.cancelled, summary.documents.isLoading()]).toEqual([true, true]);
    summary.goOn(true);
    (await core.asked(DOCUMENTS)).flush(summaryOf(4));
    expect(summary.circularAndMemo().unreadCount).toBe(4);
    summary.giveWay();
    summary.goOn(true);
    core.server.expectNone((request) => request.url.endsWith(DOCUMENTS));
  });

  it('is no figure at all when a device that calls itself connected reaches nobody', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp', 'OVK_OP:rDefectList'] });
    const fail = async (path: string) => (await core.asked(path)).error(new ProgressEvent('error'));
    summary.enter(true);
    await fail(DOCUMENTS);
    expect(summary.isOutOfReach()).toBe(false);
    await fail('defect/homepage');
    await vi.waitFor(() => expect(summary.isOutOfReach()).toBe(true));

    summary.enter(true);
    (await core.asked(DOCUMENTS)).flush(summaryOf(2));
    await fail('defect/homepage');
    await vi.waitFor(() => expect(summary.defects.failure()).toBeInstanceOf(NoAnswer));
    expect(summary.isOutOfReach()).toBe(false);
  });

  it('asks again for what nobody has answered as soon as somebody answers, but not for what was refused', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp', 'OVK_OP:rEDoc', 'OVK_OP:rDefectList'] });
    summary.enter(true);
    (await core.asked(DOCUMENTS)).error(new ProgressEvent('error'));
    await refuse('e-document/home', '1');
    (await core.asked('defect/homepage')).flush({ defectList: [], defectListForGeneral: [] });
    (await core.asked(DOCUMENTS)).flush(summaryOf(3));
    expect(summary.circularAndMemo().unreadCount).toBe(3);
    expect(summary.eDocuments.failure()).toMatchObject({ code: '1' });
  });

  it('asks who a supervisor is as staff, for the work orders that come next', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rWO', 'OVK_OP:rWOSup'] });
    summary.enter(true);
    summary.leave();
    (await core.asked('workorder/staff/me')).flush({ staffNo: '', staff: [] });
    expect(TestBed.inject(StaffMeService).isKnown()).toBe(true);
  });

  it.each([
    ['keeps the saved notifications when the buildings can’t be had', undefined, undefined, 'E'],
    ['takes the default for a building that is not the user’s any more', [2], [2], 'H'],
    ['keeps a choice that is newer than what the page knows of the buildings', [2], [1, 2], 'E'],
  ])('%s', async (_, known, now, trade) => {
    const answerBuildings = async (ids: readonly number[]) =>
      (await core.asked(BUILDINGS)).flush(
        ids.map((buildingID) => ({ buildingID, name: `Tower ${buildingID}`, siteCode: 'HVC' })),
      );
    core.signIn({ operationCodeList: ['OVK_OP:rWO', 'OVK_OP:rWOSup'] });
    summary.enter(true);
    // The figures go before the banner.
    await refuse(ORDERS, '1');
    await refuse('CountByTradeAndStatus', '1');
    expect(notice.isOpen()).toBe(false);
    (await core.asked('pms/codeDescription/all')).flush([]);
    if (known) await answerBuildings(known);
    else await refuse(BUILDINGS, '1');
    (await core.asked(CONFIG)).flush({ tradeCodes: ['E'], pmsBuildingIds: [1] });
    if (now) await answerBuildings(now);
    if (trade === 'H') {
      const creation = await core.asked(CONFIG);
      expect(creation.request.method).toBe('POST');
      creation.flush({ data: { tradeCodes: ['H'], pmsBuildingIds: [2] } });
    }
    expect(notice.tradeNames()).toBe(trade);
    expect(notice.isOpen()).toBe(true);
  });
});
