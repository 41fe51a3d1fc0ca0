import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DraggingDirective } from './dragging.directive';

@Component({ imports: [DraggingDirective], template: '<button appDragging>Add</button>' })
class PageComponent {}

it('moves left and up from its resting place, never off the window, and goes on from where it was left', async () => {
  vi.stubGlobal('outerWidth', 400);
  vi.stubGlobal('outerHeight', 800);
  const fixture = TestBed.createComponent(PageComponent);
  document.body.append(fixture.nativeElement);
  const button: HTMLElement = fixture.nativeElement.querySelector('button');
  const touch = (type: string, clientX = 0, clientY = 0) =>
    button.dispatchEvent(
      Object.assign(new Event(type, { bubbles: true, cancelable: true }), {
        targetTouches: [{ clientX, clientY }],
      }),
    );
  const place = async () => {
    await fixture.whenStable();
    return button.style.transform;
  };

  touch('touchstart', 370, 700);
  touch('touchmove', 390, 650);
  expect(await place()).toBe('translate3d(0px, -50px, 0px)');
  expect(button.className).toBe('free-dragging');
  touch('touchend');
  touch('touchmove', 0, 0);
  expect(await place()).toBe('translate3d(0px, -50px, 0px)');
  expect(button.className).toBe('');

  touch('touchstart', 370, 650);
  touch('touchmove', 10, 640);
  expect(await place()).toBe('translate3d(-330px, -60px, 0px)');
  vi.unstubAllGlobals();
});
