import { TestBed } from '@angular/core/testing';
import { convertToParamMap } from '@angular/router';
import { CodeTables } from '../../core/session/code-tables';
import { setUpCore } from '../../core/session/session.testing';
import { ListedDefects } from './listed-defects';

const LIST = 'defect/defectListForApp';
const refusal = { code: '50009', description: 'Out of order' };
const refused = { status: 500, statusText: '' };

const answer = (...ids: number[]) => ({
  defectListViews: { content: ids.map((id) => ({ id, reportTime: `2027-01-04T10:00:0${id}Z` })) },
});
const type = (code: string, value: string) => ({
  code,
  value,
  codeValue: `${code}.${value}`,
  active: true,
  displaySeq: 1,
  codeDescriptions: [{ lang: 'en-us', description: value }],
});

async function setUp(operationCodeList = ['OVK_OP:rDefectList', 'OVK_OP:rGeneralDefectList']) {
  const core = setUpCore([ListedDefects]);
  core.signIn({ operationCodeList });
  const loaded = TestBed.inject(CodeTables).setCodeDescriptions();
  (await core.asked('param/codeDescription/all')).flush([
    type('DEFECT_TYPE_SAFETY', 'WE'),
    type('DEFECT_TYPE_NON_SAFETY.PRC', 'DO'),
  ]);
  await loaded;
  const defects = TestBed.inject(ListedDefects);
  const params = async () => {
    const { request } = await core.asked(LIST);
    return Object.fromEntries(request.params.keys().map((key) => [key, request.params.getAll(key)!.join()]));
  };
  const arrive = (address = {}) => void defects.start(convertToParamMap(address));
  const listed = () => defects.cards().map(({ id }) => id);
  return { ...core, defects, params, arrive, listed };
}

describe('the list of reports', () => {
  it('begins anew with each arrival', async () => {
    const { defects, params, arrive, asked } = await setUp();
    arrive({ tabIndex: '1' });
    const first = await params();
    expect(first).toMatchObject({ status: 'N,I,CP', urgent: 'true', searchText: '', assignedToMe: 'false' });
    expect(first).not.toHaveProperty('isPatrol');
    defects.filter({ ...defects.chipValues(), isPatrol: true });
    await params();
    defects.search('lamp');
    expect(await params()).toMatchObject({ isPatrol: 'true', searchText: 'lamp' });

    arrive();
    const { request } = await asked(LIST);
    expect([request.params.has('urgent'), request.params.get('searchText')]).toEqual([false, '']);
    expect([defects.selectedTab(), defects.isResultsMatch()]).toEqual([0, false]);
  });

  it('asks once for another tab, without the type that was chosen', async () => {
    const { defects, params, arrive, asked, server } = await setUp();
    arrive({ defectType: 'DEFECT_TYPE_NON_SAFETY.PRC.DO' });
    (await asked('param/location/defect/site')).flush([{ countryEntity: { code: 'PRC' } }]);
    expect(await params()).toMatchObject({ defectTypes: 'DEFECT_TYPE_NON_SAFETY.PRC.DO' });
    defects.showTab(1);
    expect(await params()).not.toHaveProperty('defectTypes');
    server.expectNone(({ url }) => url.endsWith(LIST));
  });

  it('lists near misses although the sites can’t be had, but no general types to filter by', async () => {
    const { params, arrive, asked } = await setUp();
    arrive({ defectType: 'DEFECT_TYPE_NON_SAFETY.PRC.DO' });
    (await asked('param/location/defect/site')).flush(refusal, refused);
    expect(await params()).not.toHaveProperty('defectTypes');
  });

  it('keeps its cards after a failed refresh, not after a failed search', async () => {
    const { defects, arrive, asked, listed } = await setUp();
    arrive();
    (await asked(LIST)).flush(answer(3, 2, 1));
    await vi.waitFor(() => expect(listed()).toEqual([3, 2, 1]));

    const gesture = { complete: vi.fn() };
    const refreshed = defects.refresh(gesture);
    (await asked(LIST)).flush(refusal, refused);
    await refreshed;
    expect([listed(), defects.failure(), gesture.complete.mock.calls.length]).toEqual([
      [3, 2, 1],
      undefined,
      1,
    ]);

    defects.search('lamp');
    (await asked(LIST)).flush(refusal, refused);
    await vi.waitFor(() => expect(defects.failure()).toMatchObject(refusal));
    expect(listed()).toEqual([]);
  });

  it('shows one kind alone to who may not list the other', async () => {
    const { defects, params, arrive } = await setUp(['OVK_OP:rGeneralDefectList']);
    arrive({ tabIndex: '1' });
    expect(defects.tabs()).toHaveLength(1);
    expect(await params()).toMatchObject({ urgent: 'false' });
  });
});
