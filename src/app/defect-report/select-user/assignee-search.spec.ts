import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { DefectSites } from '../places/defect-sites';
import { AssigneeSearch } from './assignee-search';

const report = { defectId: 7, siteCode: 'HVC' };
const site = { id: 1, name: 'Harbour View', code: 'HVC', countryEntity: { code: 'HK' }, buildings: [] };
const groups = 'getAssignedGroupForDefectAssignment';
const users = 'defect/7/getUsersForDefectAssignment';

function setUp() {
  const core = setUpCore([AssigneeSearch]);
  core.signIn({ userId: 7 });
  return { ...core, search: TestBed.inject(AssigneeSearch) };
}

describe('the search for somebody to follow up a report', () => {
  it('leaves out who has it: a user or a group, though both may have the same number', async () => {
    const { search, asked } = setUp();
    TestBed.inject(DefectSites).mo.set([{ key: 1, value: 1, label: '', siteCode: 'HVC' }]);
    search.start({ ...report, followUpByID: { followUpBy: 7 } });
    (await asked(groups)).flush({ content: [{ id: 7, name: 'Night shift' }], totalPages: 1 });
    await vi.waitFor(() => expect(search.listOptions()).toMatchObject([{ id: 7, groupUserNames: '' }]));

    search.switchTo('u');
    const content = [
      { id: 7, displayName: 'Chan Ka Ming' },
      { id: 8, displayName: 'Lee Chi Wai' },
    ];
    (await asked(users)).flush({ content, totalPages: 1 });
    await vi.waitFor(() => expect(search.listOptions()).toMatchObject([{ name: 'Lee Chi Wai' }]));

    search.start(report);
    (await asked(users)).flush({ content, totalPages: 1 });
    await vi.waitFor(() => expect(search.listOptions()[0]).toMatchObject({ name: 'Chan Ka Ming (Me)' }));
  });

  it('asks for the groups of the site, whether or not it takes patrols, and first for the sites', async () => {
    const { search, asked } = setUp();
    search.start(report);
    const sites = await asked('param/location/AllSites');
    expect(sites.request.params.get('moduleType')).toBe('DEFECT');
    sites.flush([site]);
    expect((await asked(groups)).request.params.getAll('siteIds')).toEqual(['1']);
  });

  it('tells why there is nobody, and asks again', async () => {
    const { search, asked } = setUp();
    search.start(report);
    const refusal = { code: '50009', description: 'Out of order' };
    (await asked('param/location/AllSites')).flush(refusal, { status: 500, statusText: '' });
    await vi.waitFor(() => expect(search.failure()).toMatchObject(refusal));
    search.searchFor('');
    expect([search.failure(), search.isLoading()]).toEqual([undefined, true]);
  });
});
