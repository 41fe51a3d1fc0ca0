import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { NoAnswer } from '../../../core/requests/api-error';
import { setUpCore } from '../../../core/session/session.testing';
import { EDocumentList } from './e-document-list';

it('rows stay after a failed refresh, which is told, and give way to the failure of another question', async () => {
  setUpCore();
  const [first, second] = [{ id: 1 }, { id: 2 }].map((tax) => ({ ...tax, year: 2024 }));
  const ask = vi.fn().mockReturnValue(of({ content: [first, second], totalPages: 1 }));
  const list = TestBed.runInInjectionContext(() => new EDocumentList(ask, 2));
  const dialogs = TestBed.inject(CustomDialogService);
  list.load({ year: 2024 });
  expect(list.rows()).toEqual([first, second]);
  list.more();
  expect(ask).toHaveBeenCalledOnce();

  ask.mockReturnValue(throwError(() => new NoAnswer('No network connection')));
  const complete = vi.fn();
  list.refresh({ complete });
  await vi.waitFor(() => expect(dialogs.options.isOpen).toBe(true));
  expect([list.rows().length, list.failure(), complete.mock.calls.length]).toEqual([2, undefined, 1]);

  list.load({ year: 2023 });
  expect([list.rows().length, list.failure()?.code]).toEqual([0, '0']);
  ask.mockReturnValue(of({ content: [second] }));
  list.load();
  expect(ask).toHaveBeenLastCalledWith({ year: 2023, page: 0, size: 2 });
  expect([list.rows(), list.failure()]).toEqual([[second], undefined]);
});
