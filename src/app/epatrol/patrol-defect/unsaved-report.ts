import { Service } from '@angular/core';

const KEY = 'canRouteDeactive';

/** Nothing to lose; changes that leaving would lose; the same, on the way to the confirmation. */
type ReportState = 'true' | 'false' | 'next';

/** Whether the defect report being written holds changes. Known as long as the app runs, in all its pages. */
@Service()
export class UnsavedReport {
  private get state(): ReportState | null {
    return sessionStorage.getItem(KEY) as ReportState | null;
  }

  private set state(state: ReportState) {
    sessionStorage.setItem(KEY, state);
  }

  /** Photos that have started a report are changes already. */
  opened(): void {
    this.state ??= 'true';
  }

  changed(): void {
    this.state = 'false';
  }

  confirming(): void {
    if (this.state === 'false') this.state = 'next';
  }

  backFromConfirmation(): void {
    if (this.state === 'next') this.state = 'false';
  }

  savedOrDiscarded(): void {
    this.state = 'true';
  }

  /** Asked on the way out of the form. */
  mayLeaveForm(target: string): boolean {
    if (this.state === 'false') return false;
    if (target.includes('/admin/startPatrol/onPatrol')) sessionStorage.removeItem(KEY);
    return true;
  }

  /** Only its own arrow and Submit lead away from changes. */
  mayLeaveConfirmation(): boolean {
    return this.state !== 'next';
  }
}
