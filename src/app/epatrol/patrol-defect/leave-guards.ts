import { inject, Service } from '@angular/core';
import type { ActivatedRouteSnapshot, CanDeactivate, RouterStateSnapshot } from '@angular/router';
import { UnsavedReport } from './unsaved-report';

/** The form of a report, which asks whether its changes may be lost. */
export interface AsksToDiscard {
  askToDiscard(): void;
}

@Service()
export class DefectDetailsLeaveGuard implements CanDeactivate<AsksToDiscard> {
  private readonly report = inject(UnsavedReport);

  canDeactivate(
    form: AsksToDiscard,
    _route: ActivatedRouteSnapshot,
    _state: RouterStateSnapshot,
    { url }: RouterStateSnapshot,
  ): boolean {
    const mayLeave = this.report.mayLeaveForm(url);
    if (!mayLeave) form.askToDiscard();
    return mayLeave;
  }
}

@Service()
export class DefectSubmitLeaveGuard implements CanDeactivate<unknown> {
  private readonly report = inject(UnsavedReport);

  canDeactivate(): boolean {
    return this.report.mayLeaveConfirmation();
  }
}
