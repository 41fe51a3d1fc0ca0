/*
 * Tests when a dialog opens and how several of them share the hiding of the page behind them.
 */
import { TestBed } from '@angular/core/testing';
import { TquiDialogComponent } from './tqui-dialog.component';

it('opens once when its page enters at the moment in which it is made', async () => {
  const fixture = TestBed.createComponent(TquiDialogComponent);
  document.body.append(fixture.nativeElement);
  const dialogs = () => document.querySelectorAll('.tqui-dialog-panel').length;
  // Sent before the effect on `isOpen` has run, so that both the event and the effect call for
  // opening. The second call must find the dialog open and do nothing.
  document.body.dispatchEvent(new CustomEvent('ionViewDidEnter'));
  await fixture.whenStable();
  expect(dialogs()).toBe(1);
  fixture.componentRef.setInput('isOpen', false);
  await fixture.whenStable();
  expect(dialogs()).toBe(0);
});

it('leaves the page to screen readers again, whichever of two dialogs closes first', async () => {
  const page = document.body.appendChild(document.createElement('main'));
  const [first, second] = [1, 2].map(() => TestBed.createComponent(TquiDialogComponent));
  const settled = () => Promise.all([first.whenStable(), second.whenStable()]);
  await settled();
  await vi.waitFor(() => expect(page.ariaHidden).toBe('true'));
  // The first dialog is the one that hid the page. The second must keep it hidden, and restore it
  // on closing although its service is another one.
  first.componentRef.setInput('isOpen', false);
  await settled();
  expect(page.ariaHidden).toBe('true');
  second.componentRef.setInput('isOpen', false);
  await settled();
  expect(page.ariaHidden).toBeNull();
});
