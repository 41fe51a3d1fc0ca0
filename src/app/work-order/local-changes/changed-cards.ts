import type { OvkStatus } from '../../core/settings/enumerations';
import { countPlus, type Slides, withSlide } from '../list/slides';
import type { WorkOrderCard } from '../order/work-order';
import type { LeftStatuses, LocalChange, LocalChanges } from './change-overlay';

type Cards = readonly WorkOrderCard[];

/** The card as this device has changed it. Its time text is worked out when it is shown. */
export function changedCard(card: WorkOrderCard, change: LocalChange, unsync: boolean): WorkOrderCard {
  const { status, scheduleKey: _key, ...fields } = change;
  const changed = { ...card, ...fields, status: card.status, unsync };
  const ovkstatus = status || changed.ovkstatus;
  if (change.scheduled !== false) return { ...changed, ovkstatus };
  return { ...changed, ovkstatus, targetStartTime: null, targetCompletionTime: null };
}

/** The changed card on top of the slide of its status; the same slides when none of them holds the order. */
export function withChange(
  slides: Slides,
  workOrderId: number,
  change: LocalChange | undefined,
  unsync: boolean,
): Slides {
  const from = slideOf(slides, workOrderId);
  const card = from?.data.find((each) => each.workOrderId === workOrderId);
  if (!from || !card || !change) return slides;
  const changed = changedCard(card, change, unsync);
  return withSlide(withoutOrder(slides, workOrderId), changed.ovkstatus, ({ data, count }) => ({
    data: [changed, ...data],
    count: countPlus(count, 1),
  }));
}

/** The slides without an order; the same ones when none of them holds it. */
export function withoutOrder(slides: Slides, workOrderId: number): Slides {
  const from = slideOf(slides, workOrderId);
  if (!from) return slides;
  return withSlide(slides, from.key, ({ data, count }) => ({
    data: listWithout(data, workOrderId),
    count: countPlus(count, -1),
  }));
}

/** The same for a list. */
export function listWithout(cards: Cards, workOrderId: number): Cards {
  const others = cards.filter((each) => each.workOrderId !== workOrderId);
  return others.length < cards.length ? others : cards;
}

/**
 * Lays all local changes over slides that the server has just sent, while some still wait in the queue. An order that the
 * office has moved on meanwhile stays where the server shows it.
 */
export function withChanges(slides: Slides, changes: LocalChanges, left: LeftStatuses): Slides {
  return Object.entries(changes).reduce((result, [id, change]) => {
    const workOrderId = Number(id);
    const shownIn = slideOf(result, workOrderId)?.key;
    if (!shownIn) return result;
    const before = left[workOrderId] ?? [];
    const expected = before.length ? before.includes(shownIn) : !change.status || change.status === shownIn;
    if (expected) return withChange(result, workOrderId, change, true);
    return withSlide(result, shownIn, ({ data }) => ({
      data: data.map((card) =>
        card.workOrderId === workOrderId
          ? { ...changedCard(card, change, true), ovkstatus: card.ovkstatus }
          : card,
      ),
    }));
  }, slides);
}

/** The changed card on top of a list, or out of it when its new status doesn't pass the list's filter. */
export function listWithChange(
  cards: Cards,
  workOrderId: number,
  change: LocalChange | undefined,
  { unsync, leaves = false }: { unsync: boolean; leaves?: boolean },
): Cards {
  const card = cards.find((each) => each.workOrderId === workOrderId);
  if (!card || !change) return cards;
  const others = cards.filter((each) => each !== card);
  return leaves ? others : [changedCard(card, change, unsync), ...others];
}

/** Lays all local changes over a list that the server has just sent. */
export function listWithChanges(cards: Cards, changes: LocalChanges, unsync: boolean): Cards {
  return Object.entries(changes).reduce(
    (result, [id, change]) => listWithChange(result, Number(id), change, { unsync }),
    cards,
  );
}

/** For when the server knows everything: no card is marked any longer, whoever marked it. */
export const withoutMark = (card: WorkOrderCard): WorkOrderCard =>
  card.unsync ? { ...card, unsync: false } : card;

function slideOf(slides: Slides, workOrderId: number): { key: OvkStatus; data: Cards } | undefined {
  return slides.find(({ data }) => data.some((card) => card.workOrderId === workOrderId));
}
