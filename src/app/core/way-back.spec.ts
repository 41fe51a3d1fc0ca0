import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { WayBack } from './way-back';

@Component({ template: '' })
class PageComponent {}

it('leads back one page for each that is shown, however often it is asked meanwhile', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: PageComponent }])] });
  const location = TestBed.inject(Location);
  const router = TestBed.inject(Router);
  router.setUpLocationChangeListener();
  const harness = await RouterTestingHarness.create('/home');
  for (const address of ['/list', '/detail']) await harness.navigateByUrl(address);

  for (const address of ['/list', '/home']) {
    TestBed.inject(WayBack).go();
    TestBed.inject(WayBack).go();
    await vi.waitFor(() => expect(router.url).toBe(address));
    expect(location.path()).toBe(address);
  }
});
