import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { WayBack } from '../pages/way-back';
import { Lockout } from './lockout';
import { setUpCore } from './session.testing';
import { UserService } from './user.service';

describe('Lockout', () => {
  const wayBack = { go: vi.fn() };
  const resumed = new Subject<void>();
  let core: ReturnType<typeof setUpCore>;

  beforeEach(async () => {
    vi.clearAllMocks();
    core = setUpCore([
      { provide: WayBack, useValue: wayBack },
      { provide: AppLifecycle, useValue: { resumed, paused: new Subject() } },
    ]);
    const router = TestBed.inject(Router);
    const lockout = TestBed.inject(Lockout);
    core.signIn();
    await router.navigateByUrl('/admin/settings');
    TestBed.inject(UserService).errorCode = 'maintenance';
    lockout.enter('maintenance');
    await router.navigateByUrl('/generalError/maintenance');
  });

  it.each([
    ['a success', {}, { status: 200 }, 1],
    ['a refusal of another kind', { code: '50002' }, { status: 403 }, 1],
    ['the same again', { code: '50004' }, { status: 503 }, 0],
    ['a server that fails', null, { status: 502 }, 0],
    ['a guest network', '<html>', { status: 403 }, 0],
    ['nothing', null, { status: 0 }, 0],
  ])('is led out of by %s: %o, %o', async (_, body, { status }, times) => {
    resumed.next();
    const request = await core.asked('user/operation');
    if (status) request.flush(body, { status, statusText: 'Answer' });
    else request.error(new ProgressEvent('error'));
    await new Promise((resolve) => setTimeout(resolve));
    expect(wayBack.go).toHaveBeenCalledTimes(times);
  });

  it('is over on any other page', async () => {
    await core.router.navigateByUrl('/admin/settings');
    expect(TestBed.inject(UserService).errorCode).toBe('');
    resumed.next();
    core.server.expectNone(({ url }) => url.endsWith('user/operation'));
  });
});
