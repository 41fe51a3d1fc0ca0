import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { StockTakeDownload, StockTakeHeader } from './stock-take';
import { StoredStockTakes } from './stored-stock-takes';

const header = { stockTakeID: 7, transNo: 'ST2707' } as StockTakeHeader;
const lines = [1, 2].map((stItemID) => ({ stItemID, freezeQty: 3, stockTakeFlag: false }));
const download = { content: lines, totalElements: 2 } as unknown as StockTakeDownload;

describe('StoredStockTakes', () => {
  let stored: StoredStockTakes;
  let storage: CustomStorage;

  beforeEach(async () => {
    setUpCore().signIn();
    stored = TestBed.inject(StoredStockTakes);
    storage = TestBed.inject(CustomStorage);
    await stored.add('7', header, download);
    await stored.open('7');
  });

  const counts = (takes = stored) => takes.opened('7')?.content.map(({ phyCount }) => phyCount);
  const count = (index: number, number: number, takes = stored) =>
    takes.count('7', takes.opened('7')!.content[index], number, '');

  it('stores a count with one write and reads nothing', async () => {
    const [read, write] = [vi.spyOn(storage, 'getEntry'), vi.spyOn(storage, 'set')];
    await count(1, 4);
    expect([read.mock.calls.length, write.mock.calls.length, counts()]).toEqual([0, 1, [undefined, 4]]);
  });

  it('keeps a count that is still being stored when the next one comes', async () => {
    await Promise.all([count(0, 4), count(1, 5)]);
    expect(counts()).toEqual([4, 5]);
    expect((await stored.open('7', true))?.content.map(({ phyCount }) => phyCount)).toEqual([4, 5]);
  });

  it('shows no count that could not be stored', async () => {
    vi.spyOn(storage, 'set').mockRejectedValue(new Error('No room left'));
    await expect(count(0, 4)).rejects.toThrow('No room left');
    expect(counts()).toEqual([undefined, undefined]);
  });

  it('keeps what is counted in two windows', async () => {
    const otherWindow = createEnvironmentInjector(
      [{ provide: StoredStockTakes, useClass: StoredStockTakes }],
      TestBed.inject(EnvironmentInjector),
    ).get(StoredStockTakes);
    await otherWindow.open('7');
    await count(0, 4);
    await vi.waitFor(() => expect(counts(otherWindow)).toEqual([4, undefined]));
    await count(1, 5, otherWindow);
    await vi.waitFor(() => expect(counts()).toEqual([4, 5]));
  });

  it('takes a partial record for none', async () => {
    await storage.set('stokeTake-7', { ...download, totalElements: 3 });
    const afterRestart = createEnvironmentInjector(
      [{ provide: StoredStockTakes, useClass: StoredStockTakes }],
      TestBed.inject(EnvironmentInjector),
    ).get(StoredStockTakes);
    expect([await afterRestart.open('7'), await afterRestart.headers()]).toEqual([undefined, []]);
  });
});
