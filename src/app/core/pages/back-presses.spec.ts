import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { BackPresses } from './back-presses';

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
