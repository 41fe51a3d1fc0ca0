import type { CanDeactivateFn } from '@angular/router';
import type { PatrolCheckinLocationChecklistComponent } from '../checklist/patrol-checkin-location-checklist.component';
import type { OnPatrolComponent } from '../on-patrol/on-patrol.component';

/** The page of the running patrol stays while the end is being stored. */
export const OnPatrolLeaveGuard: CanDeactivateFn<OnPatrolComponent> = (page) => !page.endLoading();

/** A check-in can't be left half done. */
export const ChecklistLeaveGuard: CanDeactivateFn<PatrolCheckinLocationChecklistComponent> = (page) =>
  page.isSubmitted();
