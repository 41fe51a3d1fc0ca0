import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Thumbnails } from './thumbnails';

describe('Thumbnails', () => {
  /** Those who watch an element, by what they watch for. */
  const watching = { size: new Map<Element, Set<() => void>>(), view: new Map<Element, Set<() => void>>() };
  const inView = new Set<Element>();
  let page: HTMLElement;
  let thumbnails: Thumbnails;

  const observerOf = (kind: keyof typeof watching) =>
    class {
      private readonly elements = new Set<Element>();
      private readonly tell: () => void;

      constructor(callback: (entries: { isIntersecting: boolean }[]) => void) {
        this.tell = () =>
          callback([...this.elements].map((element) => ({ isIntersecting: inView.has(element) })));
      }

      observe(element: Element): void {
        this.elements.add(element);
        const watchers = watching[kind].get(element) ?? new Set();
        watching[kind].set(element, watchers.add(this.tell));
      }

      disconnect(): void {
        for (const element of this.elements) watching[kind].get(element)?.delete(this.tell);
      }
    };

  beforeEach(() => {
    vi.useFakeTimers();
    vi.stubGlobal('IntersectionObserver', observerOf('view'));
    vi.stubGlobal('ResizeObserver', observerOf('size'));
    page = document.body.appendChild(document.createElement('ion-content'));
    vi.spyOn(Element.prototype, 'getClientRects').mockImplementation(
      () => (page.hidden ? [] : [{}]) as unknown as DOMRectList,
    );
    thumbnails = TestBed.inject(Thumbnails);
  });

  afterEach(() => {
    vi.useRealTimers();
    page.remove();
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  const add = (isSeen = true) => {
    const place = page.appendChild(document.createElement('div'));
    const request = new Subject<string>();
    const end = vi.fn();
    const listener = thumbnails.load(request, place).subscribe({ next: end, error: end });
    const scroll = (isSeen: boolean) => {
      if (isSeen) inView.add(place);
      else inView.delete(place);
      watching.view.get(place)?.forEach((tell) => tell());
    };
    scroll(isSeen);
    const answer = (picture: string) => {
      request.next(picture);
      request.complete();
    };
    return { end, listener, scroll, answer, isUnderWay: () => request.observed };
  };
  const underWay = (places: ReturnType<typeof add>[]) => {
    vi.advanceTimersByTime(0);
    return places.map(({ isUnderWay }) => isUnderWay());
  };
  const hidePage = (isHidden: boolean) => {
    page.hidden = isHidden;
    watching.size.forEach((watchers) => watchers.forEach((tell) => tell()));
  };

  it('come three at a time, those on screen before those the user has yet to scroll to', () => {
    const places = [false, true, true, true, true].map(add);
    expect(underWay(places)).toEqual([false, true, true, true, false]);
    places[1].answer('first');
    expect(places[1].end).toHaveBeenCalledExactlyOnceWith('first');
    expect(underWay(places)).toEqual([false, false, true, true, true]);
    places[2].answer('second');
    expect(underWay(places)).toEqual([true, false, false, true, true]);
  });

  it('lose their turn when the user scrolls past, but end once they are on their way', () => {
    const places = Array.from({ length: 5 }, () => add());
    places[0].scroll(false);
    // A list removes what is far out of view.
    places[1].listener.unsubscribe();
    places[3].scroll(false);
    expect(underWay(places)).toEqual([true, true, true, false, false]);
    places[0].answer('first');
    places[1].answer('second');
    expect(underWay(places)).toEqual([false, false, true, false, true]);
    places[0].scroll(true);
    expect(places[0].end).toHaveBeenCalledExactlyOnceWith('first');
    places[3].scroll(true);
    expect(places[3].isUnderWay()).toBe(true);
  });

  it('are cancelled with their page, and begin anew when the user comes back', () => {
    const places = [true, true, true, true, false].map(add);
    places[0].scroll(false);
    places[1].listener.unsubscribe();
    hidePage(true);
    expect(underWay(places)).toEqual([false, false, false, false, false]);
    hidePage(false);
    expect(underWay(places)).toEqual([false, false, true, true, true]);
    places[2].answer('third');
    expect(places.map(({ end }) => end.mock.calls.flat())).toEqual([[], [], ['third'], [], []]);
  });

  it('begin no further while the user waits for a file, and go on once nobody does', () => {
    const places = Array.from({ length: 5 }, () => add());
    const file = new Subject<string>();
    const viewer = thumbnails.giveWayTo(file).subscribe();
    places[0].answer('first');
    places[1].answer('second');
    expect(underWay(places)).toEqual([false, false, true, false, false]);
    viewer.unsubscribe();
    expect(underWay(places)).toEqual([false, false, true, true, true]);
  });
});
