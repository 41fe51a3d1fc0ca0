import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Keyboard } from '../../platform/keyboard';
import { KeyboardSafeareaDirective } from './keyboard-safearea.directive';

@Component({
  imports: [KeyboardSafeareaDirective],
  template: `<p [keyboardSafearea]="0"></p>`,
})
class PageComponent {}

it('makes room for what the keyboard covers while it is shown', async () => {
  const height = signal(0);
  const covered = signal(0);
  TestBed.configureTestingModule({ providers: [{ provide: Keyboard, useValue: { height, covered } }] });
  const fixture = TestBed.createComponent(PageComponent);
  const page: HTMLElement = fixture.nativeElement.firstElementChild;
  const room = async (shown: number, hidden: number) => {
    height.set(shown);
    covered.set(hidden);
    await fixture.whenStable();
    return [page.className, page.style.getPropertyValue('--keyboard-safearea-height')];
  };
  expect(await room(300, 300)).toEqual(['keyboard-safearea', '300px']);
  expect(await room(300, 0)).toEqual(['keyboard-safearea', '0px']);
  expect(await room(0, 0)).toEqual(['', '0px']);
});
