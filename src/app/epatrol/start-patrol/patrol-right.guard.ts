import { inject } from '@angular/core';
import { type CanActivateChildFn, Router } from '@angular/router';
import { isSharedDevice } from '../../core/session/shared-device';
import { UserService } from '../../core/session/user.service';

/**
 * The patrol pages are for those who see them in the menu, whatever address somebody comes by. A device that guards share
 * has no others.
 */
export const PatrolRightGuard: CanActivateChildFn = () =>
  isSharedDevice() ||
  inject(UserService).hasPermission('OVK_OP:sPatrol') ||
  inject(Router).parseUrl('/admin/generalError/noAccessToPages');
