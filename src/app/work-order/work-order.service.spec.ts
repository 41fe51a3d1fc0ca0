import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { isUnanswered } from '../core/requests/api-error';
import { setUpCore } from '../core/session/session.testing';
import { UserService } from '../core/session/user.service';
import type { WorkOrder } from './order/work-order';
import { nobody } from './staff/staff-me-info';
import { WorkOrderService } from './work-order.service';

const trades = [
  {
    code: 'E',
    localizations: [
      { culture: 'EN-US', value: 'Electrical' },
      { culture: 'ZH-TW', value: '電力' },
    ],
  },
];
const order = { workOrderId: 7, workOrderNo: '2700007', orderType: 'CM' } as WorkOrder;

describe('WorkOrderService', () => {
  let core: ReturnType<typeof setUpCore>;
  let service: WorkOrderService;

  beforeEach(() => {
    core = setUpCore();
    core.signIn();
    localStorage.setItem('cLan', 'tc');
    vi.spyOn(TestBed.inject(UserService), 'allTradesDesc', 'get').mockReturnValue(trades);
    service = TestBed.inject(WorkOrderService);
  });

  it('names the colleagues of the staff picker', async () => {
    vi.spyOn(service, 'staffMeInfo', 'get').mockReturnValue({ ...nobody, staffNo: '201001' });
    const content = [
      { staffNo: '201001', name: 'Chan Ka Ming', tradeCode: 'E' },
      { staffNo: '201002', name: '黃志強' },
    ];
    const listed = firstValueFrom(service.getAssignToList({ page: 0 }));
    (await core.asked('workorder/staff/paging')).flush({ content, totalPages: 1 });
    const page = await listed;
    expect(page.content).toMatchObject([
      { showName: 'Chan Ka Ming (Me)', nameAbbr: 'CKM', tradeDesc: '電力' },
      { showName: '黃志強', nameAbbr: '黃', tradeDesc: '' },
    ]);
  });

  it('queues a change for the server and lays it over the lists', async () => {
    const change = { actionType: 'ARRIVED' as const, desc: 'now', params: { arrivalTime: 'now' } };
    await service.queueChange(order, change, { arrivalTime: 'now' });
    await service.queueChange(
      order,
      { ...change, actionType: 'ACTUAL_STARTED' },
      { actualStartTime: 'then' },
    );
    service.local.noteStatus({ workOrderId: 7, entryDetailStatus: 'PENDING', type: 'IN_PROGRESS' });
    expect(service.local.unSyncChangeDatas).toEqual({
      7: { arrivalTime: 'now', actualStartTime: 'then', status: 'IN_PROGRESS' },
    });
    expect(service.local.unSyncDeleteDatas).toEqual({ 7: ['PENDING'] });
    const [first, second] = (await service.getUnsyncContent()) ?? [];
    expect(first).toMatchObject({ userId: 'AAM1001', userName: 'Chan Ka Ming', desc: 'now', retryCount: 0 });
    expect(second.id).toBeGreaterThan(first.id);
    expect(await service.isExistInCache('7')).toBe(true);
  });

  it('sends a completion as a form, a skipped signature as the text "null"', async () => {
    const parts = async (signature: string | null) => {
      service.completeWorkOrder(7, { id: 7, request: { satisfaction: 4 }, signature }).subscribe();
      const form = (await core.asked('workorder/7/complete')).request.body as FormData;
      return [form.get('id'), form.get('request'), form.get('signature')];
    };
    expect(await parts(null)).toEqual(['7', '{"satisfaction":4}', 'null']);
    const [, , drawing] = await parts(`data:image/png;base64,${btoa('drawn')}`);
    expect(drawing).toMatchObject({ type: 'image/png', size: 5, name: expect.stringMatching(/^\d+\.png$/) });
  });

  it.each([
    ['a change', 5, () => service.addRemark({})],
    ['a photo', 20, () => service.uploadAttachment(7, { file: 'data:,', triggeredBy: '' }, {})!],
  ])('gives up on %s that has had no answer for %i minutes', async (_, minutes, send) => {
    vi.useFakeTimers();
    const failed = vi.fn();
    send().subscribe({ error: failed });
    const request = core.server.expectOne(({ method }) => method === 'POST');
    await vi.advanceTimersByTimeAsync(minutes * 60_000 - 1);
    expect(failed).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    vi.useRealTimers();
    expect([isUnanswered(failed.mock.lastCall?.[0]), request.cancelled]).toEqual([true, true]);
  });
});
