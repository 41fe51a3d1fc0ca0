import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, type Observable, of, Subject, throwError } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { CaseAction, succeeded } from './case-action';
import type { CaseStep } from './case-steps';
import type { DefectReport } from '../records/defect-records';

const refusal = { code: '40009', message: '', description: 'Somebody else has changed the report' };
const shown = {
  id: 1,
  version: 3,
  defectNo: '270001',
  buildingFloor: { building: { siteCode: 'HVC' } },
} as DefectReport;

function setUp() {
  setUpCore();
  const page = createEnvironmentInjector([CaseAction], TestBed.inject(EnvironmentInjector));
  const action = page.get(CaseAction);
  const outcome = { done: vi.fn(), failed: vi.fn() };
  const take = (answer: Observable<unknown>, step: CaseStep = 'approve', { done, failed } = outcome) =>
    action.take(step, shown, { body: { version: 3 }, request: () => answer, done, failed });
  const dialog = () => TestBed.inject(CustomDialogService).options;
  return { page, action, outcome, take, dialog };
}

describe('a step of a report', () => {
  it('is sent once, however often its button is tapped', async () => {
    const { action, outcome, take } = setUp();
    const answer = new Subject<string>();
    const sent = take(answer);
    const second = { done: vi.fn(), failed: vi.fn() };
    await take(of('again'), 'note', second);
    expect(action.busy()).toBe(true);

    answer.next('approved');
    answer.complete();
    await sent;
    expect(outcome.done).toHaveBeenCalledExactlyOnceWith('approved');
    expect([second.done.mock.calls.length, action.busy()]).toEqual([0, false]);
  });

  it('gives back what was entered when it fails, with the error over it', async () => {
    const { action, outcome, take, dialog } = setUp();
    outcome.failed.mockImplementation(() => expect(dialog().isOpen).toBe(false));
    await take(throwError(() => refusal));
    expect(outcome.failed).toHaveBeenCalledOnce();
    expect(dialog()).toMatchObject({ isOpen: true, header: { text: refusal.description } });
    expect([outcome.done.mock.calls.length, action.busy()]).toEqual([0, false]);
  });

  it('has no outcome when the request is settled elsewhere', async () => {
    const { action, outcome, take, dialog } = setUp();
    await take(EMPTY);
    expect([outcome.done.mock.calls.length, outcome.failed.mock.calls.length]).toEqual([0, 0]);
    expect([dialog().isOpen, action.busy()]).toEqual([false, false]);
  });

  it('touches no other report with a late answer, and tells which step has failed', async () => {
    const { page, action, outcome, take, dialog } = setUp();
    const answer = new Subject<string>();
    TestBed.inject(TranslateService).setTranslation('en', {
      COMMON: { NOT_DONE: '{{record}}: {{step}}' },
      DEFECT_REPORT: { APPROVED_BTN: 'Approve' },
    });
    TestBed.inject(TranslateService).use('en');
    const sent = take(answer);
    action.drop();
    const next = new Subject<string>();
    const nextOutcome = { done: vi.fn(), failed: vi.fn() };
    const nextSent = take(next, 'note', nextOutcome);
    answer.error(refusal);
    await sent;
    expect(outcome.failed).not.toHaveBeenCalled();
    expect(action.busy()).toBe(true);
    expect(dialog().header.text).toBe(`HVC270001: Approve\n${refusal.description}`);

    page.destroy();
    next.next('noted');
    next.complete();
    await nextSent;
    expect(nextOutcome.done).not.toHaveBeenCalled();
  });

  it('has failed when the server answers anything but "SUCCESS"', async () => {
    const { outcome, take, dialog } = setUp();
    await take(of({ status: 'FAIL' }).pipe(succeeded));
    expect([outcome.done.mock.calls.length, outcome.failed.mock.calls.length]).toEqual([0, 1]);
    expect(dialog().header.text).toBe('COMMON.SERVER_ERROR');
    await take(of({ status: 'SUCCESS' }).pipe(succeeded));
    expect(outcome.done).toHaveBeenCalledOnce();
  });
});
