import { Subject } from 'rxjs';
import type { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { downloadNotice } from './download-notice';

it.each([
  [599, 0],
  [600, 1],
])('a download that takes %i ms is told of %i times, until it has ended', (time, times) => {
  vi.useFakeTimers();
  const dialogs = { showSnackbar: vi.fn(), dismissSnackbar: vi.fn() };
  const download = new Subject<void>();
  download.pipe(downloadNotice(dialogs as unknown as CustomDialogService)).subscribe();
  vi.advanceTimersByTime(time);
  expect(dialogs.dismissSnackbar).not.toHaveBeenCalled();
  download.complete();
  vi.runAllTimers();
  vi.useRealTimers();
  expect(dialogs.showSnackbar).toHaveBeenCalledTimes(times);
  expect(dialogs.dismissSnackbar).toHaveBeenCalledTimes(times);
});
