import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type CanActivateFn, Router } from '@angular/router';
import type { TakeRow } from './take-rows';

export type PageParams = Readonly<Record<string, string>>;

export const STOCK_TAKES = '/admin/stockTake';

/**
 * Runs each time the user comes to the page, back from another one too. The address shows no parameters; the entry in
 * the browser's history keeps them.
 */
export function onArrival(setUp: (params: PageParams) => unknown): void {
  const location = inject(Location);
  inject(ActivatedRoute)
    .params.pipe(takeUntilDestroyed())
    .subscribe((params) => {
      const address = location.path();
      const [shown] = address.split(';', 1);
      location.replaceState(shown, '', { ...(location.getState() as object), address });
      setUp(params);
    });
}

/** What the page before this one was opened with. */
export const openerOf = ({ sourceUrlParams }: PageParams): PageParams => JSON.parse(sourceUrlParams ?? '{}');

/** Where the lines of a bin or an item are counted or, when they aren't on this device, shown. */
export const linesAddress = (
  { code, itemID }: Pick<TakeRow, 'code' | 'itemID'>,
  isHere: boolean,
  opener: PageParams,
  more?: object,
): unknown[] => [
  `${STOCK_TAKES}/${isHere ? 'byBinEdit' : 'editOnline'}`,
  {
    binCode: code,
    stockTakeID: opener['stockTakeID'],
    ...(itemID === undefined ? { type: 'binCode' } : { type: 'itemCode', itemID }),
    ...more,
    sourceUrlParams: JSON.stringify(opener),
  },
];

/** The page before a counting page or its counterpart online, as it was left. */
export const returnAddress = (params: PageParams): unknown[] => [
  `${STOCK_TAKES}/${params['toSearch'] ? 'searchBin' : 'stockTakeDetails'}`,
  openerOf(params),
];

/** A page without its parameters, or with some that can't be read, has nothing to show: the list comes in its place. */
export const comesWithParams: CanActivateFn = ({ params }) => {
  const router = inject(Router);
  try {
    if (params['stockTakeID'] && openerOf(params)) return true;
  } catch (error) {
    console.warn('Parameters of a stock take page can not be read', error);
  }
  // The user has gone back in the browser's history, or loaded the page anew.
  const kept: string | undefined = router.currentNavigation()?.extras.state?.['address'];
  return router.parseUrl(kept ?? STOCK_TAKES);
};
