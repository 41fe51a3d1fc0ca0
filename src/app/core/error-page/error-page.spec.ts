import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { NEVER, Subject } from 'rxjs';
import en from '../../../assets/i18n/en.json';
import { Network } from '../../platform/network';
import { NoAnswer, NotAsked } from '../requests/api-error';
import { UserService } from '../session/user.service';
import { ErrorPageComponent } from './error-page.component';

describe('ErrorPageComponent', () => {
  const network = { changes: new Subject<boolean>(), online: signal(true) };

  async function show(inputs: Record<string, unknown>, address: Record<string, string> = {}) {
    const snapshot = { paramMap: convertToParamMap(address), queryParamMap: convertToParamMap(address) };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        { provide: ActivatedRoute, useValue: { snapshot } },
        { provide: Router, useValue: { events: NEVER } },
        { provide: Network, useValue: network },
        { provide: UserService, useValue: { permissions: [] } },
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', en);
    const fixture = TestBed.createComponent(ErrorPageComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    return fixture;
  }

  /** Every title, line and button inside an element. */
  const lines = (element: ParentNode | null) =>
    [...(element?.querySelectorAll('h1, h2, p, button') ?? [])].map((line) => line.textContent.trim());

  it.each([
    [{ errorCode: 'noWorkOrder' }, ['No pending work order']],
    [{ errorCode: 'noWorkOrder', workorderType: 'IN_PROGRESS' }, ['No in progress work order']],
    [{ errorCode: 'noSchedule', workorderType: 'ongoing' }, ['No onging work order']],
    [{ errorCode: 'noSchedule', workorderType: 'target' }, ['No target start work order']],
    [{ errorCode: 'something else' }, []],
    [{}, []],
  ])('says for %o %o', async (inputs, texts) =>
    expect(lines((await show(inputs)).nativeElement)).toEqual(texts),
  );

  it("passes on the identity provider's own words", async () => {
    const address = { errorCode: 'ADError', error: 'access_denied', error_description: 'Suspended <b>' };
    const page = (await show({}, address)).nativeElement;
    expect(lines(page)).toEqual(['access_denied', 'Suspended <b>', 'Logout']);
  });

  const failed = { type: 'modal', showDialog: true, traceId: 'T7' };

  it.each([
    [{ errorCode: '20003', errorMessage: 'Sold out' }, ['Sold out', 'Error code: 20003', 'Tracking id: T7']],
    [{ errorCode: '0' }, ['Server Error', 'Sorry, an error has occured.Error code: 0']],
    [{ errorCode: '0', errorMessage: 'Timeout' }, ['Server Error', 'TimeoutError code: 0']],
  ])('opens for %o the dialog %o', async (inputs, texts) => {
    await show({ ...failed, ...inputs });
    await vi.waitFor(() =>
      expect(lines(document.querySelector('.tqui-dialog-container'))).toEqual([...texts, 'Got It']),
    );
  });

  it.each([{ errorCode: '10003' }, { errorCode: '20003', type: 'page' }])(
    'opens no dialog for %o',
    async (inputs) => {
      const fixture = await show({ ...failed, ...inputs });
      expect(await fixture.getDeferBlocks()).toHaveLength(1);
      expect(fixture.nativeElement.querySelector('app-error-dialog')).toBeNull();
      expect(lines(fixture.nativeElement)).toEqual([]);
    },
  );

  it.each([
    [
      { code: '20003', message: '', description: 'Sold out', traceId: 'T7' },
      ['Sold out', 'Error code: 20003', 'TraceId: T7content_copy', 'Retry'],
    ],
    [{ code: '0', message: 'Http failure', description: '' }, ['Server Error', 'Error code: 0', 'Retry']],
    [
      new NoAnswer('Http failure'),
      ['No Network Connection', 'Please check your connection and try again.', 'Retry'],
    ],
  ])('shows for the failed load %o in its place', async (info, texts) =>
    expect(lines((await show({ info, errorCode: 'noWorkOrder' })).nativeElement)).toEqual(texts),
  );

  it('tries again when the network returns, while it is on screen', async () => {
    const fixture = await show({ info: new NoAnswer('Http failure') });
    const retried = vi.fn();
    fixture.componentInstance.onBtnClick.subscribe(retried);
    const onScreen = vi.spyOn(fixture.nativeElement, 'getClientRects').mockReturnValue([]);
    network.changes.next(true);
    expect(retried).not.toHaveBeenCalled();
    onScreen.mockReturnValue([{}]);
    network.changes.next(false);
    network.changes.next(true);
    expect(retried).toHaveBeenCalledOnce();
  });

  it('tries again at once when the network has returned before the failure is shown', async () => {
    const fixture = await show({});
    vi.spyOn(fixture.nativeElement, 'getClientRects').mockReturnValue([{}]);
    const retried = vi.fn();
    fixture.componentInstance.onBtnClick.subscribe(retried);
    network.online.set(false);
    fixture.componentRef.setInput('info', new NotAsked('No network connection'));
    await fixture.whenStable();
    expect(retried).not.toHaveBeenCalled();
    network.online.set(true);
    fixture.componentRef.setInput('info', new NotAsked('No network connection'));
    await fixture.whenStable();
    expect(retried).toHaveBeenCalledOnce();
  });
});
