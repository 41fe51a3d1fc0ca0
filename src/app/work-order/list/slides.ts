import { OvkStatus } from '../../core/settings/enumerations';
import { orderStatuses, type StatusTraits } from '../order/order-status';
import {
  type AllAndDeltaChangeResult,
  PAGE_SIZE,
  type StatusWorkOrderPage,
  type WorkOrder,
  type WorkOrderCard,
  type WorkOrderDeltaChange,
} from '../order/work-order';

/** The column of one status in card mode, as it is shown and stored. */
export interface WorkOrderSlide {
  readonly key: OvkStatus;
  /** The title is "WORK_ORDER." and this. */
  readonly label: string;
  readonly color: string;
  readonly backgroundColor: string;
  /** The server's total; "-" while it is unknown. */
  readonly count: string;
  readonly data: readonly WorkOrderCard[];
  readonly isLastPage: boolean;
  /** The next page is on its way. */
  readonly isLoading: boolean;
  /** The next page could not be loaded. */
  readonly isCutShort: boolean;
  /** Orders of the moment at which the next page begins. */
  readonly excludedIdsByTime: readonly number[];
  /** Orders that came as changes rather than with a page. */
  readonly excludedIdsByDelta: readonly number[];
  readonly pageParams: {
    readonly status: OvkStatus;
    /** Sort value of the last order that came with a page. */
    readonly lastRecordDate: string;
    readonly sortBy: StatusTraits['time'];
    readonly order: 'asc' | 'desc';
  };
}

export type Slides = readonly WorkOrderSlide[];

export function emptySlides(): Slides {
  return Object.values(OvkStatus).map((key) => {
    const { label, colors, time, order } = orderStatuses[key];
    return {
      key,
      label,
      color: colors.onGround ?? colors.fill,
      backgroundColor: colors.ground,
      count: '-',
      data: [],
      isLastPage: false,
      isLoading: false,
      isCutShort: false,
      excludedIdsByTime: [],
      excludedIdsByDelta: [],
      pageParams: { status: key, lastRecordDate: '', sortBy: time, order },
    };
  });
}

export function withSlide(
  slides: Slides,
  status: OvkStatus,
  edit: (slide: WorkOrderSlide) => Partial<WorkOrderSlide>,
): Slides {
  return slides.map((slide) => (slide.key === status ? { ...slide, ...edit(slide) } : slide));
}

/** Every card of all slides edited: given its time text, or freed from its mark. */
export function withCards(slides: Slides, edit: (card: WorkOrderCard) => WorkOrderCard): Slides {
  return slides.map((slide) => ({ ...slide, data: slide.data.map(edit) }));
}

/** A status that is missing in the answer stays without a count. */
export function firstPages(pages: readonly StatusWorkOrderPage[]): Slides {
  return pages.reduce(
    (slides, { status, workOrderPage: { content, totalElements } }) =>
      withSlide(slides, status, (slide) => ({
        data: content,
        count: String(totalElements),
        ...reachedBy(slide, content),
      })),
    emptySlides(),
  );
}

/** What the next page of a status is asked by, besides the filters. */
export function nextPageRequest(slides: Slides, status: OvkStatus, localExcludeIds: readonly number[]) {
  const { data, pageParams, excludedIdsByTime, excludedIdsByDelta } = slides.find(
    ({ key }) => key === status,
  )!;
  const last = data.at(-1);
  const { lastRecordDate } = pageParams;
  // An order without a card would be missing for good if the server left it out.
  const onScreen = new Set(slides.flatMap((slide) => slide.data.map(idOf)));
  const excludedIds = [...excludedIdsByTime, ...excludedIdsByDelta, ...localExcludeIds].filter((id) =>
    onScreen.has(id),
  );
  return {
    body: { excludedIds, id: last?.workOrderId, sourceType: last?.sourceType },
    query: {
      ...pageParams,
      lastRecordDate: lastRecordDate && new Date(lastRecordDate).toISOString(),
    },
  };
}

/** The orders that the delta query may leave out: those whose change the server doesn't know yet. */
export function waitingIds(
  localExcludeIds: readonly number[],
  queue: readonly { readonly workOrderId: number }[] = [],
): number[] {
  return localExcludeIds.filter((id) => queue.some(({ workOrderId }) => workOrderId === id));
}

/** Appends the next page of a status and lays the changes over all of them. An order already shown keeps its place. */
export function withNextPage(
  slides: Slides,
  status: OvkStatus,
  { workOrderPage: { content, totalElements }, deltaChangeWorkOrderList }: AllAndDeltaChangeResult,
  waiting: readonly WaitingMove[] = [],
): Slides {
  const appended = withSlide(withoutCards(slides, content, status), status, (slide) => {
    const shown = new Set(slide.data.map(idOf));
    return {
      data: [...slide.data, ...content.filter((order) => !shown.has(idOf(order)))],
      isLoading: false,
      ...reachedBy(slide, content),
    };
  });
  const changed = withDelta(appended, deltaChangeWorkOrderList, waiting);
  return withCount(changed, status, totalElements, waiting);
}

/** An order that has moved on this device while the server still counts it where it was. */
export interface WaitingMove {
  readonly workOrderId: number;
  readonly from: OvkStatus;
  readonly to: OvkStatus;
}

/**
 * Lays the office's changes over the slides. Every order leaves the slides where it no longer belongs; in its own it
 * keeps its place and its unsynced mark, or comes first.
 */
export function withDelta(
  slides: Slides,
  groups: readonly WorkOrderDeltaChange[] | null | undefined,
  waiting: readonly WaitingMove[] = [],
): Slides {
  if (!groups?.length) return slides;
  const placed = groups.flatMap(({ orders }) => orders ?? []).reduce(withChangedOrder, slides);
  // The counts come last: those of the server hold whatever was moved before.
  return groups.reduce((result, { status, orders, count }) => {
    const known = withSlide(result, status, ({ excludedIdsByDelta }) => ({
      excludedIdsByDelta: [...new Set([...excludedIdsByDelta, ...(orders ?? []).map(idOf)])],
    }));
    return withCount(known, status, count, waiting);
  }, placed);
}

/** The server's count, corrected by the cards that stand where the server doesn't know them yet. */
function withCount(
  slides: Slides,
  status: OvkStatus,
  total: number,
  waiting: readonly WaitingMove[],
): Slides {
  const moved = waiting.filter(({ workOrderId, to }) =>
    slides.some(({ key, data }) => key === to && data.some((card) => idOf(card) === workOrderId)),
  );
  const came = moved.filter(({ to }) => to === status).length;
  const left = moved.filter(({ from }) => from === status).length;
  return withSlide(slides, status, () => ({ count: countPlus(String(total), came - left) }));
}

/** A count that is raised or lowered by moved cards; an unknown one stays unknown. */
export function countPlus(count: string, difference: number): string {
  return count === '-' ? count : String(Math.max(0, Number(count) + difference));
}

function withChangedOrder(slides: Slides, order: WorkOrder): Slides {
  return withSlide(withoutCards(slides, [order], order.ovkstatus), order.ovkstatus, ({ data }) => {
    const known = data.findIndex((card) => idOf(card) === idOf(order));
    return {
      data: known < 0 ? [order, ...data] : data.with(known, { ...order, unsync: data[known].unsync }),
    };
  });
}

/** Takes the orders out of every slide but that of their status. */
function withoutCards(slides: Slides, orders: readonly WorkOrder[], status: OvkStatus): Slides {
  const ids = new Set(orders.map(idOf));
  return slides.map((slide) => {
    if (slide.key === status) return slide;
    const data = slide.data.filter((card) => !ids.has(idOf(card)));
    const gone = slide.data.length - data.length;
    return gone ? { ...slide, data, count: countPlus(slide.count, -gone) } : slide;
  });
}

/** Where the page after this one begins. Orders of one moment can fill several pages, so their ids add up. */
function reachedBy(
  { pageParams, excludedIdsByTime }: WorkOrderSlide,
  content: readonly WorkOrder[],
): Partial<WorkOrderSlide> {
  const isLastPage = content.length < PAGE_SIZE;
  const last = content.at(-1);
  if (!last) return { isLastPage };
  const timeOf = (order: WorkOrder) => order[pageParams.sortBy] ?? '';
  const sameMoment = content.filter((order) => timeOf(order) === timeOf(last)).map(idOf);
  const goesOn = Date.parse(pageParams.lastRecordDate) === Date.parse(timeOf(last));
  return {
    isLastPage,
    pageParams: { ...pageParams, lastRecordDate: timeOf(last) },
    excludedIdsByTime: goesOn ? [...excludedIdsByTime, ...sameMoment] : sameMoment,
  };
}

const idOf = ({ workOrderId }: WorkOrder): number => workOrderId;
