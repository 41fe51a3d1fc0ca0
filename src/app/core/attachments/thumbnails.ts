import { Service } from '@angular/core';
import {
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  NEVER,
  type Observable,
  of,
  ReplaySubject,
  share,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';
import { Turns } from '../requests/turns';
import { isDisplayed, isShown, type Sight, sightOf } from './in-sight';

/** So many come at once: a slow line has to carry whatever else the user wants, too. */
const AT_ONCE = 3;

/** The pictures that stand on pages: those on screen come first, those that the user has passed not at all. */
@Service()
export class Thumbnails {
  private readonly turns = new Turns(AT_ONCE);

  /** For a form, which shows all its photos at once. */
  inTurn<T>(picture: Observable<T>): Observable<T> {
    return this.turns.take(picture);
  }

  /** For a file that the user has opened: no further picture begins until it has come, or is no longer wanted. */
  giveWayTo<T>(file: Observable<T>): Observable<T> {
    return this.turns.goFirst(file);
  }

  /**
   * A picture for a place on the page. Once it is on its way it is fetched to its end, unless its page is left or hidden.
   * What was cancelled begins anew when the place is seen again.
   */
  load<T>(picture: Observable<T>, place: Element): Observable<T> {
    return defer(() => {
      let sight: Sight | undefined;
      /** While the picture is on its way: what scrolls, for a list takes away the places that have left its view. */
      let screen: Element | undefined;
      const underWay = defer(() => {
        screen = place.closest('ion-content, .ion-page') ?? place;
        // Its page has just been hidden: this place hears of it after the one that has left it the turn.
        const request = isDisplayed(place) ? picture : NEVER;
        return request.pipe(finalize(() => (screen = undefined)));
      });
      const loaded = this.turns
        .take(underWay, () => (sight === 'seen' ? 0 : 1))
        .pipe(
          share({
            connector: () => new ReplaySubject(1),
            resetOnComplete: false,
            resetOnRefCountZero: () => (screen ? hidden(screen) : of(true)),
          }),
        );
      // The places of a page hear one after another where they are, in any order: those on screen must not find all taken.
      const afterOthers = timer(0).pipe(switchMap(() => loaded));
      return sightOf(place).pipe(
        tap((now) => (sight = now)),
        map((now) => now !== 'passed'),
        distinctUntilChanged(),
        switchMap((isWanted) => (!isWanted ? NEVER : sight === 'seen' ? loaded : afterOthers)),
        take(1),
      );
    });
  }
}

const hidden = (screen: Element) => isShown(screen).pipe(filter((isShown) => !isShown));
