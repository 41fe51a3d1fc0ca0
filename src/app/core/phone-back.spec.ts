import { pressBack } from './phone-back';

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
    [`<div class="ion-page">${arrow('last page')}</div><div class="ion-page">new page</div>`, 'history'],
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
