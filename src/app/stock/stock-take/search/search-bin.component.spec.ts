import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { of } from 'rxjs';
import { setUpCore } from '../../../core/session/session.testing';
import type { StockTakeDownload, StockTakeHeader } from '../stock-take';
import { StoredStockTakes } from '../stored-stock-takes';
import { TakeRows } from '../take-rows';
import { SearchBinComponent } from './search-bin.component';

it('finds what can be counted once a download has ended behind the search', async () => {
  TestBed.overrideComponent(SearchBinComponent, { set: { template: '', imports: [] } });
  const params = of({ stockTakeID: '7', singleValue: 'bin' });
  const core = setUpCore([{ provide: ActivatedRoute, useValue: { params } }]);
  core.signIn();
  const page = TestBed.createComponent(SearchBinComponent);
  const found = () =>
    page.debugElement.injector
      .get(TakeRows)
      .rows()
      .map(({ code, taken }) => `${code} ${taken}`);

  const content = [{ binCode: 'A1', takeItems: 1, totalItems: 1 }];
  (await core.asked('groupByBinWithItemsTakenNum')).flush({ content, totalPages: 1 });
  await vi.waitFor(() => expect(found()).toEqual(['A1 1']));

  const lines = [{ stItemID: 1, itemID: 1, binCode: 'A1', freezeQty: 3 }];
  const download = { content: lines, totalElements: 1 } as unknown as StockTakeDownload;
  await TestBed.inject(StoredStockTakes).add('7', { stockTakeID: 7 } as StockTakeHeader, download);
  await vi.waitFor(() => expect(found()).toEqual(['A1 0']));
});
