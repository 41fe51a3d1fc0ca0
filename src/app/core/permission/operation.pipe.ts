import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { UserService } from '../session/user.service';
import { holdsAny, type PermissionCode } from './permission';

/** Whether the user holds a permission code, or one of several. Classes may inject it, too. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'operation' })
export class OperationPipe implements PipeTransform {
  private readonly user = inject(UserService);

  transform(codes: PermissionCode | null | undefined): boolean {
    return holdsAny(this.user.permissions, codes);
  }
}
