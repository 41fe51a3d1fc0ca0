import { inject } from '@angular/core';
import { type CanActivateChildFn, Router } from '@angular/router';
import { UserService } from '../../core/session/user.service';

/** The patrol pages are for those who see them in the menu, whatever address somebody comes by. */
export const PatrolRightGuard: CanActivateChildFn = () =>
  inject(UserService).hasPermission('OVK_OP:sPatrol') ||
  inject(Router).parseUrl('/admin/generalError/noAccessToPages');
