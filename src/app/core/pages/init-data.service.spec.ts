import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withRouterConfig } from '@angular/router';
import { InitDataService } from './init-data.service';

it('runs the set-up of a page on every entry, also while it is shown', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }], withRouterConfig({ onSameUrlNavigation: 'reload' })),
    ],
  });
  const router = TestBed.inject(Router);
  const pages = TestBed.inject(InitDataService);
  const [replaced, enter, leave] = [vi.fn(), vi.fn(), vi.fn()];
  pages.onInit('/admin/notifications', replaced);
  pages.onInit(['/admin/notifications', '/wechat/wechatTabs/notification'], enter, leave);

  await router.navigateByUrl('/admin/notifications?id=1');
  await router.navigateByUrl('/admin/notifications?id=1');
  await router.navigateByUrl('/admin/notifications/outstanding');
  expect(enter).toHaveBeenCalledTimes(3);
  enter.mockClear();
  leave.mockClear();
  await router.navigateByUrl('/admin/settings');
  expect(enter).not.toHaveBeenCalled();
  expect(leave).toHaveBeenCalledOnce();
  expect(replaced).not.toHaveBeenCalled();

  const late = vi.fn();
  pages.onInit('/admin/settings', late);
  await Promise.resolve();
  expect(late).toHaveBeenCalledOnce();
});
