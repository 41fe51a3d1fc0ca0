import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CustomStorage } from '../../core/storage/custom-storage';
import { emptySlides, type Slides, withSlide } from '../list/slides';
import type { WorkOrderCard } from '../order/work-order';
import { StoredViews } from './stored-views';

it('moves and unmarks orders in the stored views that are not on screen', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  const storage = TestBed.inject(CustomStorage);
  const views = TestBed.inject(StoredViews);
  const card = { workOrderId: 1, ovkstatus: 'PENDING' } as WorkOrderCard;
  const slides = withSlide(emptySlides(), 'PENDING', () => ({ data: [card], count: '1' }));
  for (const view of ['trade', 'user']) await storage.set(`workorder:list:card:${view}`, slides);
  await storage.set('workorder:list:list:user', [card]);

  const move = { status: 'IN_PROGRESS' as const };
  await views.applyChange('workorder:list:card:user', 1, move, true);
  const marks = async () => {
    const all = await Promise.all(
      ['card:trade', 'card:user'].map((view) => storage.get<Slides>(`workorder:list:${view}`)),
    );
    const list = (await storage.get<WorkOrderCard[]>('workorder:list:list:user')) ?? [];
    return [...all.map((stored) => stored?.[2].data[0]?.unsync), list[0].unsync];
  };
  expect(await marks()).toEqual([true, undefined, true]);
  await views.clearMarks();
  expect(await marks()).toEqual([false, undefined, false]);
  expect(await storage.get('workorder:list:list:trade')).toBeUndefined();
});
