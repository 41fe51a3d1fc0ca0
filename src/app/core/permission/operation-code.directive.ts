import { type AfterContentInit, computed, Directive, ElementRef, inject, input } from '@angular/core';
import { UserService } from '../session/user.service';
import { holdsAny, type PermissionCode } from './permission';

/**
 * Takes its element out of the page, for good, when the user lacks the permission. An element without a code stays;
 * one with an empty list goes.
 */
@Directive({
  selector: '[operationCode]',
  host: { '[attr.id]': 'name()', '[attr.name]': 'name()' },
})
export class OperationCodeDirective implements AfterContentInit {
  readonly operationCode = input.required<PermissionCode | null | undefined>();

  private readonly user = inject(UserService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly name = computed(() => String(this.operationCode() ?? '') || null);

  ngAfterContentInit(): void {
    const codes = this.operationCode();
    if (codes && !holdsAny(this.user.permissions, codes)) this.element.remove();
  }
}
