import { InjectionToken } from '@angular/core';
import type { PermissionCode } from '../../core/permission/permission';

/** In what the overviews of managers, supervisors and staff differ. */
export interface OverviewKind {
  readonly address: string;
  readonly right: PermissionCode;
  /** Where each entry begins. */
  readonly start: 'all' | 'trade' | 'me';
  /** Figures of completed orders, and whether their request says so itself. */
  readonly completion?: { readonly type?: 'Completed' };
}

export const OVERVIEW_KIND = new InjectionToken<OverviewKind>('overview kind');

const HOME = '/admin/workOrderTabs/overview';
const [manager, supervisor, staff] = ['OVK_OP:rWOMgr', 'OVK_OP:rWOSup', 'OVK_OP:rWOOverview'];

export const overviewKinds = {
  manager: { address: `${HOME}/mgr`, right: manager, start: 'all', completion: {} },
  supervisor: {
    address: `${HOME}/sup`,
    right: supervisor,
    start: 'trade',
    completion: { type: 'Completed' },
  },
  staff: { address: HOME, right: [manager, supervisor, staff], start: 'me' },
} as const satisfies Record<string, OverviewKind>;
