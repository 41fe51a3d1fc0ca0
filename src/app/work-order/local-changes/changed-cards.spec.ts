/*
 * Checks how changes made on this device are laid over slides and lists of cards, and which moves
 * still count as unsent. Small builders sort bare cards into the four slides by status, and the
 * results are boiled down to counts and ids, so that an expectation shows place, order and mark at
 * once.
 */
import { emptySlides, type Slides } from '../list/slides';
import type { WorkOrderCard } from '../order/work-order';
import { leftStatuses, waitingMoves } from './change-overlay';
import { listWithChange, withChange, withChanges, withoutOrder } from './changed-cards';

type Status = WorkOrderCard['ovkstatus'];

/**
 * The `status` of a card is a field of its own; 'A' shows later that a change's `status` only
 * reaches `ovkstatus`.
 */
const card = (workOrderId: number, ovkstatus: Status = 'PENDING') =>
  ({ workOrderId, ovkstatus, status: 'A' }) as WorkOrderCard;
const slidesOf = (...cards: WorkOrderCard[]): Slides =>
  emptySlides().map((slide) => {
    const data = cards.filter(({ ovkstatus }) => ovkstatus === slide.key);
    return { ...slide, data, count: String(data.length) };
  });
/**
 * A slide with the count 2 and the cards 2 (unsynced) and 3 becomes ['2', '2!', '3'].
 */
const shown = (slides: Slides) =>
  slides.map(({ count, data }) => [
    count,
    ...data.map(({ workOrderId, unsync }) => `${workOrderId}${unsync ? '!' : ''}`),
  ]);

describe('local changes over the server’s cards', () => {
  it('collects the statuses that an order leaves', () => {
    const first = leftStatuses(undefined, 'UNASSIGNED', 'PENDING');
    expect(first).toEqual(['UNASSIGNED']);
    // With earlier statuses given, the one found is ignored: of the three before COMPLETED, only
    // the two not yet noted are appended.
    expect(leftStatuses(first, 'PENDING', 'COMPLETED')).toEqual(['UNASSIGNED', 'PENDING', 'IN_PROGRESS']);
    expect(leftStatuses(undefined, '', 'COMPLETED')).toEqual([]);
  });

  it('moves a card to the top of its new slide, or of its own without a new status', () => {
    const slides = slidesOf(card(1), card(2), card(3, 'IN_PROGRESS'));
    const moved = withChange(slides, 2, { status: 'IN_PROGRESS', arrivalTime: 'now' }, true);
    // Card 2 takes its place in the count along: PENDING falls from 2 to 1, IN_PROGRESS rises from
    // 1 to 2.
    expect(shown(moved)).toEqual([['0'], ['1', '1'], ['2', '2!', '3'], ['0']]);
    expect(moved[2].data[0]).toMatchObject({ ovkstatus: 'IN_PROGRESS', status: 'A', arrivalTime: 'now' });
    expect(shown(withChange(slides, 2, { desc: 'remark' }, false))[1]).toEqual(['2', '2', '1']);
    // `toBe` asks for the very same object, not an equal copy, when no slide holds the order.
    expect(withChange(slides, 9, { status: 'COMPLETED' }, true)).toBe(slides);
  });

  it('loses the card of an order that has gone, and its place in the count', () => {
    const slides = slidesOf(card(1), card(2));
    expect(shown(withoutOrder(slides, 2))[1]).toEqual(['1', '1']);
    expect(withoutOrder(slides, 9)).toBe(slides);
  });

  it('lays waiting changes over a fresh load, but never takes an order back', () => {
    const arrived = { status: 'IN_PROGRESS' as const };
    const remarked = { status: 'PENDING' as const };
    const changes = { 1: arrived, 2: arrived, 4: remarked, 5: remarked };
    const left = { 1: ['PENDING' as const], 2: ['PENDING' as const] };
    const fresh = slidesOf(card(1), card(2, 'COMPLETED'), card(3), card(4), card(5, 'COMPLETED'));
    // Order 1 is still in a status it has left, so it moves. Order 2 is already in COMPLETED,
    // which isn't among its left ones, so it stays there and is only marked. Orders 4 and 5 have
    // left nothing, so their own status is compared: 4 matches and goes on top, 5 doesn't and
    // stays.
    expect(shown(withChanges(fresh, changes, left))).toEqual([
      ['0'],
      ['2', '4!', '3'],
      ['1', '1!'],
      ['2', '2!', '5!'],
    ]);
  });

  it('takes a cancelled schedule’s times off the card', () => {
    const planned = { ...card(1), scheduled: true, targetStartTime: 'a', targetCompletionTime: 'b' };
    const [changed] = listWithChange([planned], 1, { scheduled: false }, { unsync: true });
    expect(changed).toMatchObject({
      targetStartTime: null,
      targetCompletionTime: null,
      ovkstatus: 'PENDING',
    });
    expect(listWithChange([planned], 1, { status: 'COMPLETED' }, { unsync: true, leaves: true })).toEqual([]);
  });

  it('knows which moves the server has not heard of', () => {
    const item = (workOrderId: number, actionType: string) => ({ workOrderId, actionType }) as never;
    const changes = { 1: { status: 'COMPLETED' as const }, 2: { status: 'IN_PROGRESS' as const } };
    const left = { 1: ['PENDING' as const, 'IN_PROGRESS' as const], 2: ['PENDING' as const] };
    const both = [item(1, 'ARRIVED'), item(1, 'COMPLETED'), item(2, 'UPLOAD_IMAGE')];
    // A waiting arrival makes the move start at the first status left; an upload moves nothing, so
    // order 2 is missing.
    expect(waitingMoves(changes, left, both)).toEqual([{ workOrderId: 1, from: 'PENDING', to: 'COMPLETED' }]);
    // Without the arrival in the queue, the completion starts at the last status left.
    expect(waitingMoves(changes, left, both.slice(1))).toEqual([
      { workOrderId: 1, from: 'IN_PROGRESS', to: 'COMPLETED' },
    ]);
  });
});
