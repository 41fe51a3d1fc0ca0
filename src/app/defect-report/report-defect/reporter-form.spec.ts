import { TestBed } from '@angular/core/testing';
import { convertToParamMap } from '@angular/router';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { DefectSites } from '../places/defect-sites';
import { cachedReporter, cacheReporter, nobody } from './reporter';
import { ReporterForm } from './reporter-form';

const site = (id: number, code: string) => ({
  id,
  code,
  name: `Site ${code}`,
  countryEntity: { code: 'HK' },
  moduleType: ['DEFECT'],
  buildings: [],
});
const office = { key: 2, label: 'Site KTP', value: 2, siteCode: 'KTP' };
const earlier = { ...nobody, staffName: 'Ho Siu Fong', staffNo: 'C-17', mo: [office] };

describe('ReporterForm', () => {
  let core: ReturnType<typeof setUpCore>;
  let form: ReporterForm;

  beforeEach(() => {
    core = setUpCore([ReporterForm]);
    form = TestBed.inject(ReporterForm);
  });

  afterEach(() => history.replaceState(null, '', '/'));

  const begin = (query: Record<string, string> = {}, isShared = false) =>
    form.begin({ isNearMiss: true, isShared, query: convertToParamMap(query) });
  const answerSites = (path = 'param/location/AllSites', ...sites: ReturnType<typeof site>[]) =>
    core.server
      .match(({ url }) => url.endsWith(path))
      .at(-1)!
      .flush(sites.length ? sites : [site(1, 'HVC'), site(2, 'KTP')]);

  it('begins as the one who has signed in, not as the last user of the device', async () => {
    core.signIn();
    cacheReporter(earlier, 9);
    begin();
    expect(form.value()).toMatchObject({ staffName: 'Chan Ka Ming', staffNo: '', contactNo: '61230001' });
    cacheReporter(earlier, 1001);
    begin();
    answerSites();
    expect(form.value()).toMatchObject(earlier);
    begin({}, true);
    expect(form.value()).toMatchObject({ staffName: 'Chan Ka Ming', staffNo: '', mo: [] });
  });

  it('takes over what the public address says, the office by its code', async () => {
    history.replaceState(null, '', '/external/defectReport/features/report-defect');
    cacheReporter({ ...earlier, mo: [] }, undefined);
    begin({ displayName: 'Lam Yuk', staffNo: '', mo: 'HVC' });
    form.staffNo.value.set('typed');
    expect(form.value()).toMatchObject({ staffName: 'Lam Yuk', mo: [] });
    answerSites();
    // The sites change the office alone.
    expect(form.value()).toMatchObject({ staffName: 'Lam Yuk', staffNo: 'typed', mo: [{ siteCode: 'HVC' }] });
  });

  it('forgets whoever reports from a shared kiosk, and offers what its guards may, or the public', async () => {
    core.signIn();
    begin();
    answerSites();
    history.replaceState(null, '', '/external/defectReport/features/report-defect');
    cacheReporter(earlier, 1001);
    const kiosk = { kioskMode: 'kios' };
    begin(kiosk);
    answerSites('param/location/AllSitesByACL', site(1, 'HVC'));
    expect([form.value(), form.sites().length]).toEqual([nobody, 1]);
    form.staffName.value.set('Ip Wai Man');
    form.save();
    expect(cachedReporter(1001)).toEqual(earlier);
    // Reports of other sites still tell where their reporters belong.
    expect(TestBed.inject(DefectSites).siteCodeOf(2)).toBe('KTP');

    localStorage.removeItem('access_token');
    begin(kiosk);
    answerSites('external/param/location/AllSites');
    expect(form.sites()).toHaveLength(2);
  });

  it('says that the sites failed to load, and asks again when the user wants to go on', async () => {
    core.signIn();
    cacheReporter({ ...earlier, contactNo: '1', department: 'Security', email: 'fong' }, 1001);
    begin();
    (await core.asked('param/location/AllSites')).flush({ code: '99' }, { status: 500, statusText: 'No' });
    await vi.waitFor(() => expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(true));
    expect(form.isValid()).toBe(false);
    expect(form.email.errMsg()).toBe('DEFECT_REPORT.INVALID_EMAIL_ADDRESS');
    answerSites();
    form.email.value.set('');
    expect(form.isValid()).toBe(true);
  });
});
