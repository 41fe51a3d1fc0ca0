import type { BackButtonEvent } from '@ionic/core';
import { askListeners, pressBack } from './phone-back';

interface Listener {
  readonly name: string;
  readonly priority: number;
  readonly passesOn?: boolean;
}

describe('the back button of a phone', () => {
  beforeEach(() => {
    // The tests' document has no layout: an element is on screen unless it is hidden.
    vi.spyOn(Element.prototype, 'getClientRects').mockImplementation(function (this: Element) {
      return (this.closest('[hidden]') ? [] : [{}]) as unknown as DOMRectList;
    });
  });

  afterEach(() => {
    vi.restoreAllMocks();
    document.body.replaceChildren();
  });

  const arrow = (name: string) => `<button data-way-out>${name}</button>`;

  it.each([
    ['<p>home</p>', 'history'],
    [`<div hidden>${arrow('old page')}</div>`, 'history'],
    [`<div hidden>${arrow('old page')}</div>${arrow('page')}`, 'page'],
    [`${arrow('page')}<div>${arrow('detail')}</div>`, 'detail'],
    [`<div class="ion-page" inert>${arrow('last page')}</div>new page`, 'history'],
    [`${arrow('new page')}<div class="ion-page" inert>${arrow('last page')}</div>`, 'new page'],
    [`${arrow('page')}<div role="dialog">sheet</div>`, undefined],
    [`${arrow('page')}<div role="dialog">${arrow('viewer')}</div>`, 'viewer'],
    [`<div role="dialog">${arrow('viewer')}</div><div role="dialog">question</div>`, undefined],
    [`${arrow('page')}<div role="dialog" hidden>closed</div>`, 'page'],
  ])('on %s leaves: %s', (screen, left) => {
    const leave = vi.fn();
    document.body.innerHTML = screen;
    document.body.onclick = ({ target }) => leave((target as Element).textContent);
    pressBack(() => leave('history'));
    expect(leave.mock.calls).toEqual(left ? [[left]] : []);
  });
});

describe('the back button of a browser', () => {
  it.each([
    { open: [], heard: ['page'] },
    { open: [{ name: 'toolkit', priority: 0 }], heard: ['page'] },
    { open: [{ name: 'menu', priority: 99 }], heard: ['menu'] },
    {
      open: [
        { name: 'sheet', priority: 100 },
        { name: 'list', priority: 100 },
      ],
      heard: ['list'],
    },
    {
      open: [
        { name: 'question', priority: 100, passesOn: true },
        { name: 'menu', priority: 99 },
      ],
      heard: ['question', 'menu'],
    },
  ])('is heard by $heard with $open open', ({ open, heard }) => {
    const pressed: string[] = [];
    const register = (event: Event) => {
      for (const { name, priority, passesOn } of open as readonly Listener[])
        (event as BackButtonEvent).detail.register(priority, (next) => {
          pressed.push(name);
          if (passesOn) next();
        });
    };
    document.addEventListener('ionBackButton', register, { once: true });
    askListeners(() => void pressed.push('page'));
    expect(pressed).toEqual(heard);
  });
});
