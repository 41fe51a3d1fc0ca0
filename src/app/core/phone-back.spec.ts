import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { onPhoneBack, PhoneBack } from './phone-back';

const left = vi.fn();

@Component({ selector: 'app-back-list', template: '' })
class ListComponent {
  constructor() {
    onPhoneBack(() => left('list'));
  }
}

@Component({ selector: 'app-back-detail', template: '' })
class DetailComponent {
  constructor() {
    onPhoneBack(() => left('detail'));
  }
}

describe('onPhoneBack', () => {
  /** The tests' document has no layout: an element is on screen unless it is marked. */
  const rects = (element: Element) => (element.closest('[hidden]') ? [] : [{}]) as unknown as DOMRectList;

  beforeEach(() => {
    left.mockClear();
    vi.spyOn(Element.prototype, 'getClientRects').mockImplementation(function (this: Element) {
      return rects(this);
    });
    TestBed.inject(PhoneBack).listen();
  });

  afterEach(() => vi.restoreAllMocks());

  /** What the press leaves; "history" when it goes on to the toolkit. */
  function press(): string | undefined {
    left.mockClear();
    const register = (_priority: number, handler: (next: () => void) => void) =>
      handler(() => left('history'));
    TestBed.inject(Platform).backButton.next({ register } as never);
    return left.mock.lastCall?.[0];
  }

  const create = (
    component: typeof ListComponent | typeof DetailComponent,
    inside: Element = document.body,
  ) => {
    const fixture = TestBed.createComponent(component);
    inside.append(fixture.nativeElement);
    return fixture;
  };

  it('takes the way out of what is on screen', () => {
    expect(press()).toBe('history');
    const list = create(ListComponent);
    const detail = create(DetailComponent);
    expect(press()).toBe('detail');
    detail.nativeElement.hidden = true;
    expect(press()).toBe('list');
    detail.nativeElement.hidden = false;
    detail.destroy();
    expect(press()).toBe('list');
    list.nativeElement.hidden = true;
    expect(press()).toBe('history');
  });

  it('moves nothing beneath an open sheet, but leaves what fills it', () => {
    const sheet = document.createElement('div');
    sheet.role = 'dialog';
    document.body.append(sheet);
    create(ListComponent);
    expect(press()).toBeUndefined();
    create(DetailComponent, sheet);
    expect(press()).toBe('detail');
    sheet.hidden = true;
    expect(press()).toBe('list');
    sheet.remove();
  });
});
