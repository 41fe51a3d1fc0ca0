import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BackPresses, pressBack } from './back-presses';

@Component({ template: '' })
class PageComponent {}

it('Back on the last page gives up the next one that does not come, and only then leaves the app', async () => {
  const canActivate = [() => new Promise<boolean>(() => undefined)];
  const routes = [
    { path: 'login', component: PageComponent },
    { path: 'otp', component: PageComponent, canActivate },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  const router = TestBed.inject(Router);
  const back = TestBed.inject(BackPresses);
  const leaveApp = vi.fn();
  await router.navigateByUrl('/login');
  const hasCome = router.navigateByUrl('/otp');

  back.press(leaveApp);
  expect(await hasCome).toBe(false);
  expect(leaveApp).not.toHaveBeenCalled();
  back.press(leaveApp);
  await vi.waitFor(() => expect(leaveApp).toHaveBeenCalledOnce());
  expect(router.url).toBe('/login');
});

describe('a press on Back', () => {
  beforeEach(() => {
    // The tests' document has no layout: an element is on screen unless it is hidden.
    vi.spyOn(Element.prototype, 'getClientRects').mockImplementation(function (this: Element) {
      return (this.closest('[hidden]') ? [] : [{}]) as unknown as DOMRectList;
    });
  });

  afterEach(() => {
    vi.restoreAllMocks();
    document.body.replaceChildren();
  });

  const arrow = (name: string) => `<button data-way-out>${name}</button>`;

  it.each([
    ['<p>home</p>', 'history'],
    [`<div hidden>${arrow('old page')}</div>`, 'history'],
    [`<div hidden>${arrow('old page')}</div>${arrow('page')}`, 'page'],
    [`${arrow('page')}<div>${arrow('detail')}</div>`, 'detail'],
    [`<div class="ion-page" inert>${arrow('last page')}</div>new page`, 'history'],
    [`${arrow('new page')}<div class="ion-page" inert>${arrow('last page')}</div>`, 'new page'],
    [`${arrow('page')}<div role="dialog">sheet</div>`, undefined],
    [`${arrow('page')}<div role="dialog">${arrow('viewer')}</div>`, 'viewer'],
    [`<div role="dialog">${arrow('viewer')}</div><div role="dialog">question</div>`, undefined],
    [`${arrow('page')}<div role="dialog" hidden>closed</div>`, 'page'],
  ])('on %s leaves: %s', (screen, left) => {
    const leave = vi.fn();
    document.body.innerHTML = screen;
    document.body.onclick = ({ target }) => leave((target as Element).textContent);
    pressBack(() => leave('history'));
    expect(leave.mock.calls).toEqual(left ? [[left]] : []);
  });

  it('waits until what was opened just before is drawn', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const leave = vi.fn();
    document.body.onclick = leave;
    requestAnimationFrame(() => (document.body.innerHTML = arrow('viewer')));
    TestBed.inject(BackPresses).press(vi.fn());
    await vi.waitFor(() => expect(leave).toHaveBeenCalledOnce());
  });

  it('asks who covers the page only when the one before was carried out', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    const presses = TestBed.inject(BackPresses);
    let step = 2;
    const ask = vi.fn(() => step);
    document.body.innerHTML = arrow('second step');
    document.body.onclick = () => step--;
    presses.press(vi.fn());
    presses.press(vi.fn(), ask);
    await vi.waitFor(() => expect(ask).toHaveReturnedWith(1));
  });
});
