import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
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

  it('comes without what fails, or is settled elsewhere', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp', 'OVK_OP:rWO'] });
    summary.enter(true);
    await refuse('pms/codeDescription/all', '1');
    await refuse(BUILDINGS, '1');
    // The wrapper answers it with a page of its own.
    await refuse(ORDERS, '10002');
    await refuse(CONFIG, '1');
    expect(summary.isLoading()).toBe(true);
    (await core.asked(DOCUMENTS)).flush(summaryOf(3));
    await vi.waitFor(() => expect(summary.isLoading()).toBe(false));
    expect(summary.circularAndMemo().unreadCount).toBe(3);
    expect(summary.myWorkOrderList().pending).toBe(0);
  });

  it('is no figure at all when a device that calls itself connected reaches nobody', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp', 'OVK_OP:rDefectList'] });
    summary.enter(true);
    (await core.asked(DOCUMENTS)).error(new ProgressEvent('error'));
    (await core.asked('defect/homepage')).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(summary.isLoading()).toBe(false));
    expect(summary.isOutOfReach()).toBe(true);

    summary.enter(true);
    (await core.asked(DOCUMENTS)).flush(summaryOf(2));
    (await core.asked('defect/homepage')).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(summary.isLoading()).toBe(false));
    expect(summary.isOutOfReach()).toBe(false);
  });

  it('is that of the latest visit', async () => {
    core.signIn({ operationCodeList: ['OVK_OP:rMemoListApp'] });
    summary.enter(true);
    const first = await core.asked(DOCUMENTS);
    summary.enter(true);
    expect(first.cancelled).toBe(true);
    (await core.asked(DOCUMENTS)).flush(summaryOf(2));
    expect(summary.isLoading()).toBe(false);
    expect(summary.circularAndMemo().unreadCount).toBe(2);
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
  });
});
