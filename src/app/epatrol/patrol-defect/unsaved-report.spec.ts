import { TestBed } from '@angular/core/testing';
import { UnsavedReport } from './unsaved-report';

describe('UnsavedReport', () => {
  const start = '/admin/startPatrol';
  const onPatrol = '/admin/startPatrol/onPatrol';

  /** What happens to the report, and whether its form and its confirmation may then be left. */
  it.each<[Exclude<keyof UnsavedReport, `mayLeave${string}`>[], form: boolean, confirmation: boolean]>([
    [[], true, true],
    [['opened'], true, true],
    [['opened', 'confirming'], true, true],
    [['opened', 'changed'], false, true],
    [['changed', 'opened'], false, true],
    [['opened', 'changed', 'confirming'], true, false],
    [['opened', 'changed', 'confirming', 'backFromConfirmation'], false, true],
    [['opened', 'changed', 'confirming', 'savedOrDiscarded'], true, true],
    [['opened', 'changed', 'savedOrDiscarded'], true, true],
  ])('after %j', (steps, form, confirmation) => {
    sessionStorage.clear();
    const report = TestBed.inject(UnsavedReport);
    for (const step of steps) report[step]();
    expect([report.mayLeaveForm(start), report.mayLeaveConfirmation()]).toEqual([form, confirmation]);
  });

  it('forgets a report that has been left for the patrol', () => {
    const report = TestBed.inject(UnsavedReport);
    report.savedOrDiscarded();
    report.mayLeaveForm(onPatrol);
    expect(sessionStorage.getItem('canRouteDeactive')).toBeNull();
  });
});
