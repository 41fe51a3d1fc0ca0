import { TestBed } from '@angular/core/testing';
import { TquiDialogComponent } from './tqui-dialog.component';

it('opens once when its page enters at the moment in which it is made', async () => {
  const fixture = TestBed.createComponent(TquiDialogComponent);
  document.body.append(fixture.nativeElement);
  const dialogs = () => document.querySelectorAll('.tqui-dialog-panel').length;
  document.body.dispatchEvent(new CustomEvent('ionViewDidEnter'));
  await fixture.whenStable();
  expect(dialogs()).toBe(1);
  fixture.componentRef.setInput('isOpen', false);
  await fixture.whenStable();
  expect(dialogs()).toBe(0);
});
