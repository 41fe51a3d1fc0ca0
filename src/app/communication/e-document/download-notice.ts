import { defer, finalize, type MonoTypeOperatorFunction, timer } from 'rxjs';
import type { CustomDialogService } from '../../core/dialog/custom-dialog.service';

/** In milliseconds; what comes sooner needs no word. */
const PATIENCE = 600;

/** Where a document takes its time, the user learns that their tap has counted. */
export const downloadNotice =
  <T>(dialogs: CustomDialogService): MonoTypeOperatorFunction<T> =>
  (download) =>
    defer(() => {
      const notice = timer(PATIENCE).subscribe(() =>
        dialogs.showSnackbar('INVENTORY.DOWNLOAD_LOADING', 'loading', { duration: 0 }),
      );
      return download.pipe(
        finalize(() => {
          if (notice.closed) dialogs.dismissSnackbar();
          notice.unsubscribe();
        }),
      );
    });
