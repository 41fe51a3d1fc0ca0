import { Component, input, output } from '@angular/core';
import type { StaffPageItem } from '../work-order';

/** The sheet in which somebody is chosen to follow up an order. */
@Component({ selector: 'app-selet-user', template: '' })
export class SeletUserComponent {
  readonly workOrderId = input.required<number>();
  readonly siteCode = input.required<string>();
  readonly type = input<'assign' | 'passTo'>('assign');
  /** The server has accepted the choice. */
  readonly onConfirm = output<StaffPageItem>();
  /** An assignment is being sent. */
  readonly onLoading = output();

  assignTo(): void {
    // Opens the sheet
  }
}
