import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Route, Router } from '@angular/router';
import { BehaviorSubject, defer, EMPTY, merge, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { RequestQueue } from './core/requests/request-queue';
import { DeferLoadPreloadingStrategy } from './defer-load-preloading.strategy';
import { Runtime } from './platform/runtime';
import { SpareTime } from './spare-time';

const deferLoad = { data: { deferLoad: true } };

describe('DeferLoadPreloadingStrategy', () => {
  let firstPageShown: Subject<unknown>;
  let idle: Subject<unknown>;
  let isAwaited: BehaviorSubject<boolean>;
  const navigation = signal<object | null>(null);

  const setUp = ({ native }: { native: boolean }) => {
    firstPageShown = new Subject();
    idle = new Subject();
    isAwaited = new BehaviorSubject(false);
    TestBed.configureTestingModule({
      providers: [
        { provide: Runtime, useValue: { native } },
        { provide: RequestQueue, useValue: { isAwaited } },
        { provide: Router, useValue: { currentNavigation: navigation } },
        { provide: SpareTime, useValue: { firstPageShown, idle: () => idle } },
      ],
    });
    const strategy = TestBed.inject(DeferLoadPreloadingStrategy);
    TestBed.tick();
    return strategy;
  };

  describe('on a phone', () => {
    it('loads an undeferred group when the first page shows, another one in an idle moment', () => {
      const strategy = setUp({ native: true });
      const load = vi.fn(() => of('group'));
      const later = vi.fn(() => of('group'));
      strategy.preload({}, load).subscribe();
      strategy.preload(deferLoad, later).subscribe();
      expect(load).not.toHaveBeenCalled();
      firstPageShown.next(true);
      expect([load, later].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
      idle.next(undefined);
      expect(later).toHaveBeenCalledOnce();
    });

    it('goes on after a group that could not be fetched', () => {
      const strategy = setUp({ native: true });
      const end = vi.fn();
      strategy.preload({}, () => throwError(() => new Error('No network'))).subscribe({ complete: end });
      firstPageShown.next(true);
      firstPageShown.complete();
      expect(end).toHaveBeenCalledOnce();
    });
  });

  describe('in a browser', () => {
    let strategy: DeferLoadPreloadingStrategy;
    let begun: string[];

    beforeEach(() => {
      vi.useFakeTimers();
      strategy = setUp({ native: false });
      begun = [];
    });

    afterEach(() => {
      vi.useRealTimers();
      history.replaceState(null, '', '/');
    });

    const goTo = (address: string) => {
      navigation.set({});
      TestBed.tick();
      history.replaceState(null, '', address);
      navigation.set(null);
      TestBed.tick();
    };
    const pause = () => {
      idle.next(undefined);
      vi.advanceTimersByTime(1000);
    };

    /** As the router does it: the stream of a group ends with those of its child groups. */
    const preload = (
      name: string,
      route: Route = { ...deferLoad },
      children: () => Observable<unknown> = () => EMPTY,
    ) =>
      strategy.preload(route, () =>
        defer(() => {
          begun.push(name);
          return children();
        }),
      );

    it('loads one group after another: its child groups next, those that are used first before the others', () => {
      const children = () => merge(preload('list', {}), preload('draft'));
      const early = { data: { deferLoad: true, loadEarly: true } };
      merge(preload('home'), preload('settings'), preload('orders', early, children)).subscribe();
      for (let step = 0; step < 5; step++) pause();
      expect(begun).toEqual(['home', 'orders', 'list', 'settings', 'draft']);
    });

    it('begins with none while the user waits for an answer, nor before the last one has arrived', () => {
      const arrived = new Subject();
      isAwaited.next(true);
      preload('home', { ...deferLoad }, () => arrived).subscribe();
      preload('settings').subscribe();
      pause();
      expect(begun).toEqual([]);
      isAwaited.next(false);
      vi.advanceTimersByTime(200);
      // The next request of the same sign-in
      isAwaited.next(true);
      pause();
      expect(begun).toEqual([]);
      isAwaited.next(false);
      pause();
      expect(begun).toEqual(['home']);
      arrived.error(new Error('No network'));
      pause();
      expect(begun).toEqual(['home', 'settings']);
    });

    it('loads what is behind the sign-in only for those who have signed in', () => {
      goTo('/login');
      preload('orders', { data: { deferLoad: true, loadEarly: true, afterSignIn: true } }).subscribe();
      preload('passcode').subscribe();
      pause();
      goTo('/otp/auth');
      pause();
      expect(begun).toEqual(['passcode']);
      goTo('/admin/communication');
      pause();
      expect(begun).toEqual(['passcode', 'orders']);
    });

    it('is asked after each navigation, and loads a group once', () => {
      const route = { ...deferLoad };
      preload('home', route, () => NEVER).subscribe();
      preload('home', route).subscribe();
      preload('settings', route).subscribe();
      pause();
      expect(begun).toEqual(['home']);
    });
  });
});
