import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { WayBack } from './way-back';

@Component({ template: '' })
class PageComponent {}

describe('WayBack', () => {
  const pages = {
    pop: vi.fn<NavController['pop']>(),
    navigateBack: vi.fn<NavController['navigateBack']>(),
    navigateForward: vi.fn<NavController['navigateForward']>(),
    consumeTransition: vi.fn<NavController['consumeTransition']>(),
  };

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: PageComponent }]),
        { provide: NavController, useValue: pages },
      ],
    }),
  );

  it('leaves one page, however often it is asked while that one is on its way', async () => {
    let resolve!: (isLeft: boolean) => void;
    const promise = new Promise<boolean>((settle) => (resolve = settle));
    pages.pop.mockReturnValue(promise);
    const way = TestBed.inject(WayBack);
    const first = way.go();
    await way.go();
    expect(pages.pop).toHaveBeenCalledOnce();

    resolve(true);
    await first;
    void way.go();
    expect(pages.pop).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['/admin/selfServices/eTax', '/admin/selfServices/eDocument'],
    ['/admin/startPatrol/defectReportTab/a-1/patrolDetail', '/admin/startPatrol/patrolDetail'],
    ['/admin/stockTake/byBinEdit;binCode=A1?from=x', '/admin/stockTake'],
    ['/admin/settings?from=wechat-menu', '/admin/communication'],
    ['/generalError/noSuchPage', '/'],
  ])('leads from %s, when nothing has led there, to the page above it: %s', async (page, above) => {
    pages.pop.mockResolvedValue(false);
    await TestBed.inject(Router).navigateByUrl(page);
    await TestBed.inject(WayBack).go();
    expect(pages.navigateForward).toHaveBeenCalledWith(above, expect.objectContaining({ replaceUrl: true }));
  });

  it('leads back to the tab in WeChat that the user has come from', async () => {
    pages.pop.mockResolvedValue(false);
    const way = TestBed.inject(WayBack);
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/wechat/wechatTabs/menu');
    await router.navigateByUrl('/admin/settings?from=wechat-menu');
    await way.go();
    expect(pages.navigateForward).toHaveBeenLastCalledWith('/wechat/wechatTabs/menu', expect.anything());
  });

  it.each([
    ['the same page with what it showed before', '/orders'],
    ['another page, also when the stack has lost it', '/search?text=lamp'],
  ])('leads from a record that was opened from elsewhere to %s', async (_, origin) => {
    const router = TestBed.inject(Router);
    pages.navigateBack.mockImplementation((address) => router.navigateByUrl(address as string));
    pages.pop.mockResolvedValue(true);
    const way = TestBed.inject(WayBack);
    await router.navigateByUrl(origin);
    await router.navigateByUrl('/orders?id=1&isNotificationEnter=true');
    await way.leaveRecord();
    expect(router.url).toBe(origin);
    expect(pages.pop).not.toHaveBeenCalled();
    await way.go();
    expect(pages.pop).toHaveBeenCalledOnce();
  });
});

it.each(['/orders', '/orders?id=1'])(
  'a way back from /orders to %s, which is the same page, leaves no direction to the next one',
  async (address) => {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', component: PageComponent }])],
    });
    TestBed.inject(WayBack);
    await TestBed.inject(Router).navigateByUrl('/orders');
    const pages = TestBed.inject(NavController);
    await pages.navigateBack(address);
    expect(pages.consumeTransition().direction).toBe('forward');
  },
);
