import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, of, Subject, throwError } from 'rxjs';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { setUpCore } from '../core/session/session.testing';
import { CaseAction, succeeded } from './case-action';

const refusal = { code: '40009', message: '', description: 'Somebody else has changed the report' };

function setUp() {
  setUpCore();
  const report = createEnvironmentInjector([CaseAction], TestBed.inject(EnvironmentInjector));
  const outcome = { step: 'approve' as const, done: vi.fn(), failed: vi.fn() };
  const dialog = () => TestBed.inject(CustomDialogService).options;
  return { report, action: report.get(CaseAction), outcome, dialog };
}

describe('an action on a report', () => {
  it('is sent once, however often its button is tapped', async () => {
    const { action, outcome } = setUp();
    const answer = new Subject<string>();
    const sent = action.run(answer, outcome);
    const second = vi.fn();
    await action.run(of('again'), { step: 'note', done: second });
    expect(action.busy()).toBe(true);

    answer.next('approved');
    answer.complete();
    await sent;
    expect(outcome.done).toHaveBeenCalledExactlyOnceWith('approved');
    expect([second.mock.calls.length, action.busy()]).toEqual([0, false]);
  });

  it('gives back what was entered when it fails, with the error over it', async () => {
    const { action, outcome, dialog } = setUp();
    outcome.failed.mockImplementation(() => expect(dialog().isOpen).toBe(false));
    await action.run(
      throwError(() => refusal),
      outcome,
    );
    expect(outcome.failed).toHaveBeenCalledOnce();
    expect(dialog()).toMatchObject({ isOpen: true, header: { text: refusal.description } });
    expect([outcome.done.mock.calls.length, action.busy()]).toEqual([0, false]);
  });

  it('has no outcome when the request is settled elsewhere', async () => {
    const { action, outcome, dialog } = setUp();
    await action.run(EMPTY, outcome);
    expect([outcome.done.mock.calls.length, outcome.failed.mock.calls.length]).toEqual([0, 0]);
    expect([dialog().isOpen, action.busy()]).toEqual([false, false]);
  });

  it('touches no other report with a late answer, and tells which step has failed', async () => {
    const { report, action, outcome, dialog } = setUp();
    const answer = new Subject<string>();
    TestBed.inject(TranslateService).setTranslation('en', {
      COMMON: { NOT_DONE: '{{record}}: {{step}}' },
      DEFECT_REPORT: { APPROVED_BTN: 'Approve' },
    });
    TestBed.inject(TranslateService).use('en');
    action.report = { defectNo: '270001', buildingFloor: { building: { siteCode: 'HVC' } } };
    const sent = action.run(answer, outcome);
    action.drop();
    action.report = undefined;
    const next = new Subject<string>();
    const nextOutcome = { step: 'note' as const, done: vi.fn() };
    const nextSent = action.run(next, nextOutcome);
    answer.error(refusal);
    await sent;
    expect(outcome.failed).not.toHaveBeenCalled();
    expect(action.busy()).toBe(true);
    expect(dialog().header.text).toBe(`HVC270001: Approve\n${refusal.description}`);

    report.destroy();
    next.next('approved');
    next.complete();
    await nextSent;
    expect(nextOutcome.done).not.toHaveBeenCalled();
  });

  it('has failed when the server answers anything but "SUCCESS"', async () => {
    const { action, outcome, dialog } = setUp();
    await action.run(of({ status: 'FAIL' }).pipe(succeeded), outcome);
    expect([outcome.done.mock.calls.length, outcome.failed.mock.calls.length]).toEqual([0, 1]);
    expect(dialog().header.text).toBe('COMMON.SERVER_ERROR');
    await action.run(of({ status: 'SUCCESS' }).pipe(succeeded), outcome);
    expect(outcome.done).toHaveBeenCalledOnce();
  });
});
