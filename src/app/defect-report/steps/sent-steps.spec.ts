import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { NoAnswer } from '../../core/requests/api-error';
import { setUpCore } from '../../core/session/session.testing';
import type { CaseStep } from './case-steps';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { SentSteps } from './sent-steps';

const refusal = { code: '30010', status: 409 };
const lost = throwError(() => new NoAnswer('lost'));
const refused = throwError(() => refusal);

const report = (fields: Partial<DefectReport> = {}) =>
  ({ id: 1, version: 3, status: 'I', availableActions: ['UPDATE'], ...fields }) as DefectReport;
const completed = (minute: number, userId: number) => ({
  actionType: 'COMPLETED',
  createdDate: `2027-01-04T01:0${minute}:00Z`,
  createdBy: { userId },
});

describe('a step whose answer was lost', () => {
  let steps: SentSteps;
  let now: DefectReport;
  let log: ReturnType<typeof completed>[];

  beforeEach(() => {
    const reports = { getDefectById: () => of(now), getDefectLogsByDefectId: () => of(log) };
    const core = setUpCore([{ provide: DefectReportService, useValue: reports }]);
    core.signIn();
    steps = TestBed.inject(SentSteps);
  });

  const send = (step: CaseStep, fields: object, answer: Observable<string>) =>
    answerOf(steps.send(step, report(), { version: 3, ...fields }, () => answer)).catch(
      (failure: unknown) => failure,
    );
  const isTold = () => TestBed.inject(CustomDialogService).options.isOpen;

  it.each([
    ['has arrived', { completionCode: 'R' }, 1001, undefined, false],
    [
      'has arrived without a correction, of which the user hears',
      { completionCode: 'O' },
      1001,
      undefined,
      true,
    ],
    ['was taken by somebody else', { completionCode: 'R' }, 7, refusal, false],
  ])('%s', async (_, next, userId, end, told) => {
    now = report({ version: 4, status: 'CP' });
    log = [completed(1, 1001), completed(9, userId), completed(2, 7)];
    expect(await send('complete', { completionCode: 'R' }, lost)).toBeInstanceOf(NoAnswer);
    expect(await send('complete', next, refused)).toEqual(end);
    expect(isTold()).toBe(told);
  });

  it.each([
    ['was not taken: somebody has passed the report on', 'complete', { completionCode: 'R' }, 7, refusal],
    ['has passed the report on', 'passTo', { followUpBy: 8 }, 8, undefined],
    ['has not', 'passTo', { followUpBy: 8 }, 7, refusal],
  ] as const)('%s', async (_, step, fields, followUpBy, end) => {
    now = report({ version: 4, followUpBy });
    await send(step, fields, lost);
    expect(await send(step, fields, refused)).toEqual(end);
  });

  it('goes out once more, corrected, where that is possible', async () => {
    now = report({ version: 4, followUpBy: 8 });
    await send('passTo', { followUpBy: 8 }, lost);
    const versions: number[] = [];
    const request = ({ version }: { version: number }) => {
      versions.push(version);
      return version === 4 ? of('passed') : refused;
    };
    const corrected = steps.send('passTo', report(), { followUpBy: 9, version: 3 }, request);
    expect(await answerOf(corrected)).toBe('passed');
    expect(versions).toEqual([3, 4]);
  });

  it('is not taken twice by whoever has seen meanwhile that it had arrived', async () => {
    const passing = { version: 3, followUpBy: 8 };
    steps.keep('passTo', report(), ['Spare key enclosed']);
    await send('passTo', passing, lost);
    const renewed = report({ version: 4, followUpBy: 8 });
    const request = vi.fn(() => of('passed'));
    const again = steps.send('passTo', renewed, { ...passing, version: 4 }, request);
    expect(await answerOf(again)).toBeUndefined();
    expect(request).not.toHaveBeenCalled();
    await send('passTo', passing, lost);
    expect(steps.entered('passTo', renewed)).toBeUndefined();
  });

  it('is somebody else’s change when it was never in doubt', async () => {
    now = report({ version: 4, status: 'CP' });
    log = [completed(1, 1001)];
    expect(await send('complete', {}, refused)).toBe(refusal);
    expect(await send('complete', {}, refused)).toBe(refusal);
  });

  it('gives back what was entered until the server has it', async () => {
    steps.keep('complete', report(), ['Lamp replaced']);
    await send('complete', {}, lost);
    expect(steps.entered('complete', report())).toEqual(['Lamp replaced']);
    await send('complete', {}, of('done'));
    expect(steps.entered('complete', report())).toBeUndefined();
  });
});
