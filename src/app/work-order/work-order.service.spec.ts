import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, firstValueFrom, of } from 'rxjs';
import { HttpOauth } from '../core/requests/http-oauth';
import type { UserProfile } from '../core/session/user-profile';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import { PhotoCapture } from '../core/photos/photo-capture';
import type { WorkOrder } from './work-order';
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
const user = (aamId: string) => ({ aamId, displayName: 'Chan Ka Ming' }) as UserProfile;

describe('WorkOrderService', () => {
  const currentUser = new BehaviorSubject({} as UserProfile);
  const http = { get: vi.fn(), post: vi.fn().mockReturnValue(of(null)) };
  let service: WorkOrderService;
  let storage: CustomStorage;

  beforeEach(async () => {
    localStorage.clear();
    localStorage.setItem('cLan', 'tc');
    currentUser.next(user('AAM1001'));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService(),
        { provide: HttpOauth, useValue: http },
        { provide: Network, useValue: { online: signal(true) } },
        { provide: PhotoCapture, useValue: {} },
        {
          provide: UserService,
          useValue: {
            currentUser,
            get currentUserInfo() {
              return currentUser.value;
            },
            allTradesDesc: trades,
            retryCountSubject: new BehaviorSubject(5),
            maxCountSubject: new BehaviorSubject(100),
          },
        },
      ],
    });
    storage = TestBed.inject(CustomStorage);
    await storage.clear();
    service = TestBed.inject(WorkOrderService);
    await vi.waitFor(() => expect(localStorage.getItem('workorder:cacheOwner')).toBe('AAM1001'));
  });

  it('names the colleagues of the staff picker', async () => {
    service.setMyTrade({ staffNo: '201001', tradeCode: 'E', staffId: [], siteCode: [], userIDs: [] });
    const content = [
      { staffNo: '201001', name: 'Chan Ka Ming', tradeCode: 'E' },
      { staffNo: '201002', name: '黃志強' },
    ];
    http.get.mockReturnValue(of({ content, totalPages: 1 }));
    const page = await firstValueFrom(service.getAssignToList({ page: 0, search: undefined }));
    expect(http.get.mock.lastCall?.[3].params).toEqual({ page: 0 });
    expect(page.content).toMatchObject([
      { showName: 'Chan Ka Ming (Me)', nameAbbr: 'CKM', tradeDesc: '電力' },
      { showName: '黃志強', nameAbbr: '黃', tradeDesc: '' },
    ]);
  });

  it('queues a change for the server and lays it over the lists', async () => {
    service.entryDetailStatus = 'PENDING';
    const change = { actionType: 'ARRIVED' as const, desc: 'now', params: { arrivalTime: 'now' } };
    await service.queueChange(order, change, { arrivalTime: 'now' });
    await service.queueChange(
      order,
      { ...change, actionType: 'ACTUAL_STARTED' },
      { actualStartTime: 'then' },
    );
    service.setUnsyncChangeDatas(7, 'IN_PROGRESS');
    expect(service.unSyncChangeDatas).toEqual({
      7: { arrivalTime: 'now', actualStartTime: 'then', status: 'IN_PROGRESS' },
    });
    expect(service.unSyncDeleteDatas).toEqual({ 7: ['PENDING'] });
    const [first, second] = (await service.getUnsyncContent()) ?? [];
    expect(first).toMatchObject({ userId: 'AAM1001', userName: 'Chan Ka Ming', desc: 'now', retryCount: 0 });
    expect(second.id).toBeGreaterThan(first.id);
    expect(await service.isExistInCache('7')).toBe(true);
  });

  it('sends a completion as a form, a skipped signature as the text "null"', async () => {
    const parts = async (signature: string | null) => {
      service.completeWorkOrder(7, { id: 7, request: { satisfaction: 4 }, signature });
      const form = http.post.mock.lastCall?.[1] as FormData;
      return [form.get('id'), form.get('request'), form.get('signature')];
    };
    expect(await parts(null)).toEqual(['7', '{"satisfaction":4}', 'null']);
    const [, , drawing] = await parts(`data:image/png;base64,${btoa('drawn')}`);
    expect(drawing).toMatchObject({ type: 'image/png', size: 5, name: expect.stringMatching(/^\d+\.png$/) });
  });

  it('drops the stored lists when somebody else signs in, never the queue', async () => {
    const kept = ['workorder:unsyncContent', 'workorder:dropdown:tradecodes'];
    const dropped = ['workorder:list:card:user', 'schedule:dot:user:1:2'];
    for (const key of [...kept, ...dropped]) await storage.set(key, []);
    currentUser.next({} as UserProfile);
    currentUser.next(user('AAM1001'));
    expect(await storage.keys()).toHaveLength(4);
    currentUser.next(user('AAM1002'));
    await vi.waitFor(async () => expect((await storage.keys())?.sort()).toEqual(kept.sort()));
  });
});
