import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { onVisit, type Visits } from './on-visit';
import { setUpCore } from '../session/session.testing';
import { UserState } from '../session/user-state';

describe('onVisit', () => {
  let core: ReturnType<typeof setUpCore>;
  let log: string[];
  let news: Subject<string>;

  /** A page whose visits are written into the log; the function that is returned destroys it. */
  const page = (name: string, visits: Partial<Visits<[]>> = {}) => {
    const injector = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    runInInjectionContext(injector, () =>
      onVisit({
        address: '/admin/patrols',
        enter: () => log.push(`${name} enters`),
        follow: [[news, (text) => log.push(`${name} hears ${text}`)]],
        leave: () => log.push(`${name} leaves`),
        ...visits,
      }),
    );
    return () => injector.destroy();
  };
  const seen = () => log.splice(0);

  beforeEach(() => {
    core = setUpCore();
    log = [];
    news = new Subject();
  });

  it('follows its streams from entry to leaving, and once at a time', async () => {
    page('list');
    news.next('too early');
    await core.router.navigateByUrl('/admin/patrols/7');
    await core.router.navigateByUrl('/admin/patrols?again');
    news.next('this');
    await core.router.navigateByUrl('/admin/settings');
    await core.router.navigateByUrl('/admin/home');
    news.next('too late');
    expect(seen()).toEqual(['list enters', 'list enters', 'list hears this', 'list leaves']);
  });

  it('counts one visit for a page with two addresses', async () => {
    page('home', { address: ['/admin/home', '/wechat/home'] });
    await core.router.navigateByUrl('/admin/home');
    expect(seen()).toEqual(['home enters']);
  });

  it('can be for one address alone', async () => {
    page('start', { exact: true });
    await core.router.navigateByUrl('/admin/patrols?site=1');
    await core.router.navigateByUrl('/admin/patrols/7');
    expect(seen()).toEqual(['start enters', 'start leaves']);
  });

  it('hands over to a new page, whose visits outlast the old one', async () => {
    const destroyOld = page('old');
    await core.router.navigateByUrl('/admin/patrols');
    const destroyNew = page('new');
    await Promise.resolve();
    destroyOld();
    await core.router.navigateByUrl('/admin/patrols?again');
    news.next('this');
    expect(seen()).toEqual(['old enters', 'old leaves', 'new enters', 'new enters', 'new hears this']);
    destroyNew();
    news.next('more');
    await core.router.navigateByUrl('/admin/patrols');
    expect(seen()).toEqual(['new leaves']);
  });

  it('shows somebody without the right the page that says so', async () => {
    page('list', { right: ['OVK_OP:rPatrol', 'OVK_OP:aPatrol'] });
    await core.router.navigateByUrl('/admin/patrols');
    await vi.waitFor(() => expect(core.router.url).toBe('/admin/generalError/noAccessToPages'));
    expect(seen()).toEqual([]);
    TestBed.inject(UserState).setPermissions(['OVK_OP:aPatrol']);
    await core.router.navigateByUrl('/admin/patrols');
    expect(seen()).toEqual(['list enters']);
  });
});
