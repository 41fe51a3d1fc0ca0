import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UserService } from '../session/user.service';
import { OperationCodeDirective } from './operation-code.directive';
import { OperationPipe } from './operation.pipe';
import { type PermissionCode } from './permission';

const MANAGER = 'OVK_OP:rWOMgr';
const SUPERVISOR = 'OVK_OP:rWOSup';

@Component({
  imports: [OperationCodeDirective],
  template: `@for (codes of cases; track $index) {
    <p [operationCode]="codes">{{ $index }}</p>
  }`,
})
class CasesComponent {
  protected readonly cases: PermissionCode[] = [SUPERVISOR, MANAGER, [MANAGER, SUPERVISOR], [], '', ['']];
}

describe('permissions', () => {
  const hold = (...permissions: string[]) =>
    TestBed.configureTestingModule({ providers: [{ provide: UserService, useValue: { permissions } }] });

  it.each<[PermissionCode | undefined, boolean]>([
    [[MANAGER, SUPERVISOR], true],
    [SUPERVISOR, true],
    ['OVK_OP:rWOSu', false],
    [[], false],
    ['', false],
    [[''], false],
    [undefined, false],
  ])('the pipe answers %o with %s', (codes, held) => {
    hold(SUPERVISOR, '');
    expect(TestBed.inject(OperationPipe).transform(codes)).toBe(held);
  });

  it.each([
    [[SUPERVISOR], '024'],
    [[], '4'],
  ])('with %o the directive keeps the elements %s', async (permissions, kept) => {
    hold(...permissions);
    const fixture = TestBed.createComponent(CasesComponent);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent.trim()).toBe(kept);
  });
});
