import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NEVER } from 'rxjs';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { setUpCore } from '../session/session.testing';
import { CustomStorage } from '../storage/custom-storage';
import { UNSENT_CHANGES } from '../storage/shared-keys';
import { UnsyncedContent } from './unsynced-content.service';

it('UnsyncedContent tells of stopped changes, but nobody who is on the way to them', async () => {
  const pages = [{ path: '**', children: [], canActivate: [() => NEVER] }];
  const core = setUpCore([provideRouter(pages)]);
  await TestBed.inject(CustomStorage).set(UNSENT_CHANGES, [{ id: 1, retryCount: 99 }]);
  const unsynced = TestBed.inject(UnsyncedContent);
  const dialogs = TestBed.inject(CustomDialogService);
  await unsynced.initUnsyncList();
  void core.router.navigateByUrl('/admin/unsyncedContent?index=1');
  unsynced.checkUnsyncListStatus();
  expect(dialogs.options.isOpen).toBe(false);
  void core.router.navigateByUrl('/admin/home');
  unsynced.checkUnsyncListStatus();
  expect(dialogs.options.isOpen).toBe(true);
});
