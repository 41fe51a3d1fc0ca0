import { TestBed } from '@angular/core/testing';
import { InitDataService } from '../../core/pages/init-data.service';
import { setUpCore } from '../../core/session/session.testing';
import { setLocalItem } from '../../core/settings/local-item';
import { CustomStorage } from '../../core/storage/custom-storage';
import { StockTakePhotos } from './stock-take-photos';
import { StockTakeTransfers } from './stock-take-transfers';
import { StoredStockTakes } from './stored-stock-takes';

const header = { stockTakeID: 7, transNo: 'ST2707', description: 'Plant rooms', status: 'D' };
const line = (stItemID: number) => ({ stItemID, itemID: 1, binCode: 'A1', freezeQty: 3, note: 'kept' });
const pageOf = (...ids: number[]) => ({ content: ids.map(line), totalElements: 3, totalPages: 2, number: 0 });
const noAnswer = new ProgressEvent('error');

describe('StockTakeTransfers', () => {
  let core: ReturnType<typeof setUpCore>;
  let transfers: StockTakeTransfers;
  let stored: StoredStockTakes;
  let photos: StockTakePhotos;

  beforeEach(() => {
    core = setUpCore();
    core.signIn();
    transfers = TestBed.inject(StockTakeTransfers);
    stored = TestBed.inject(StoredStockTakes);
    photos = TestBed.inject(StockTakePhotos);
  });

  const page = () => core.asked('item/list');
  const outcome = (expected: string | undefined) =>
    vi.waitFor(() => expect(transfers.of('7')?.outcome).toBe(expected));
  const keys = async () =>
    (await TestBed.inject(CustomStorage).keys())?.filter((key) => /^(stokeTake|photo)/.test(key));

  async function download() {
    transfers.download('7');
    (await core.asked('stockTake/7')).flush(header);
    (await page()).flush(pageOf(1, 2));
    (await page()).flush(pageOf(3));
    await outcome('downloaded');
    transfers.end('7');
  }

  it('stores nothing before all lines have come, and asks again for the page that failed', async () => {
    transfers.download('7');
    (await core.asked('stockTake/7')).flush(header);
    (await page()).flush(pageOf(1, 2));
    (await page()).error(noAnswer);
    await outcome('noNetwork');
    expect(await keys()).toEqual([]);

    transfers.retry('7');
    const again = await page();
    expect(again.request.params.get('page')).toBe('1');
    again.flush(pageOf(3));
    await outcome('downloaded');
    expect(await stored.headers()).toEqual([header]);
    expect((await stored.open('7'))?.content).toEqual(
      [1, 2, 3].map((id) => ({ ...line(id), stockTakeFlag: false, lastUpdatedBy: 'AAM1001' })),
    );
  });

  it('takes no download for whole that lacks lines', async () => {
    transfers.download('7');
    (await core.asked('stockTake/7')).flush(header);
    (await page()).flush(pageOf(1, 2));
    (await page()).flush(pageOf(2));
    await outcome('failed');
    expect(await keys()).toEqual([]);
    transfers.retry('7');
    expect((await page()).request.params.get('page')).toBe('0');
  });

  it.each([
    ['Cancel', () => transfers.end('7')],
    ['a sign-out', () => TestBed.inject(InitDataService).logoutInitData()],
  ])('ends a download by %s', async (_, end) => {
    transfers.download('7');
    const [first, lines] = [await core.asked('stockTake/7'), await page()];
    end();
    expect([first.cancelled, lines.cancelled, transfers.of('7')]).toEqual([true, true, undefined]);
  });

  it.each([
    ['item/list', {}],
    ['item/list', { ...pageOf(), totalElements: 0, totalPages: 0 }],
    ['stockTake/7', header],
  ])(
    'says that a stock take can no longer be counted, whatever else the refusal of %s holds: %o',
    async (path, rest) => {
      transfers.download('7');
      // The other request of the first page need not end for it.
      (await core.asked(path)).flush({ ...rest, code: '10010' });
      await outcome('inactive');
    },
  );

  it('sends photos again only after one was added, and keeps all until the server has everything', async () => {
    await download();
    await stored.count('7', (await stored.open('7'))!.content[1], 4, 'Found one');
    await photos.add('7', 'data:image/jpeg;base64,aGk=', '');

    transfers.upload('7');
    (await core.asked('uploadAttachFiles')).flush({ status: 'SUCCESS' });
    (await core.asked('uploadStItems')).flush({ status: 'LOCKED' });
    await outcome('failed');
    expect(transfers.of('7')?.code).toBe('LOCKED');

    transfers.retry('7');
    (await core.asked('uploadStItems')).error(noAnswer);
    await outcome('noNetwork');

    transfers.retry('7');
    (await core.asked('uploadStItems')).flush(null);
    await outcome('failed');

    await photos.add('7', 'data:image/jpeg;base64,aGk=', 'Shelf');
    transfers.retry('7');
    const sending = await core.asked('uploadAttachFiles');
    const { body } = sending.request;
    expect([body.getAll('file').length, body.getAll('remark')]).toEqual([2, [' ', 'Shelf']]);
    expect(await keys()).toHaveLength(5);
    sending.flush({ status: 'SUCCESS' });
    (await core.asked('uploadStItems')).flush({ status: 'SUCCESS' });
    await vi.waitFor(async () => expect(await keys()).toEqual([]));
  });

  it('says that an upload has failed whose token was renewed meanwhile, and nothing more where the session has ended', async () => {
    await download();
    const refuse = async () => {
      const request = await core.asked('uploadStItems');
      return () => request.flush({ code: '10003' }, { status: 401, statusText: 'No' });
    };
    transfers.upload('7');
    const late = await refuse();
    setLocalItem('access_token', 'renewed');
    late();
    await outcome('failed');
    transfers.retry('7');
    (await refuse())();
    await vi.waitFor(() => expect(transfers.of('7')).toBeUndefined());
  });
});
