import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { WayBack } from './way-back';

@Component({ template: '' })
class PageComponent {}

describe('WayBack', () => {
  const pages = { pop: vi.fn<NavController['pop']>() };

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

  it('leads to the start of the app from a page that nothing has led to', async () => {
    pages.pop.mockResolvedValue(false);
    await TestBed.inject(Router).navigateByUrl('/report');
    await TestBed.inject(WayBack).go();
    expect(TestBed.inject(Router).url).toBe('/');
  });

  it('leads from a record that a notification has opened in a page to what the page showed before', async () => {
    pages.pop.mockResolvedValue(true);
    const router = TestBed.inject(Router);
    const way = TestBed.inject(WayBack);
    for (const address of ['/orders', '/orders?id=1&isNotificationEnter=true']) {
      await router.navigateByUrl(address);
    }
    await way.leaveRecord();
    expect(router.url).toBe('/orders');
    expect(pages.pop).not.toHaveBeenCalled();
    await way.go();
    expect(pages.pop).toHaveBeenCalledOnce();
  });
});
