import { inject } from '@angular/core';
import { ChildrenOutletContexts, NavigationEnd, PRIMARY_OUTLET, Router } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter } from 'rxjs';
import { isOnScreen } from './is-on-screen';

const LEFT = '.ion-page[inert]';

/** The pages of the present address, each inside the one before. */
function openPages(contexts: ChildrenOutletContexts): Element[] {
  const context = contexts.getContext(PRIMARY_OUTLET);
  const page = (context?.outlet as IonRouterOutlet | undefined)?.activatedView?.element;
  return page ? [page, ...openPages(context!.children)] : [];
}

/**
 * A page that has been left takes no more taps, keys and presses of Back. The toolkit sees to that only once the page
 * slides away, for which it may have to wait until another slide is over.
 */
export function letLeftPagesRest(): void {
  const contexts = inject(ChildrenOutletContexts);
  inject(Router)
    .events.pipe(filter((event) => event instanceof NavigationEnd))
    .subscribe(() => {
      const open = openPages(contexts);
      for (const page of document.querySelectorAll('ion-router-outlet > .ion-page'))
        page.toggleAttribute('inert', !open.includes(page));
    });
}

export const isInLeftPage = (element: Element): boolean => !!element.closest(LEFT);

/** Whether the user still sees a page go. */
export const isPageLeaving = (): boolean => [...document.querySelectorAll(LEFT)].some(isOnScreen);

/** Whether the page that the user has gone to doesn't show yet: the one before still stands in its place. */
export const isPageAwaited = (): boolean =>
  isPageLeaving() && !!document.querySelector('.ion-page-hidden:not([inert])');
