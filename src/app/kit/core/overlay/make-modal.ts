import { type FocusTrapFactory } from '@angular/cdk/a11y';
import { type OverlayRef } from '@angular/cdk/overlay';
import { takeBackButton } from './back-button';

export interface ModalBehaviour {
  focusTraps: FocusTrapFactory;
  /** Names the overlay for a screen reader when it has no title. */
  namedBy?: Element;
  /** Escape, the phone's Back or a tap beside the content. */
  leave?(): void;
  /** Then Escape and taps do nothing, beneath the overlay neither, and Back is left to the button marked as way out. */
  isBlocking?(): boolean;
  /** The overlay is out of the page, whatever took it away. */
  gone?(): void;
}

// A top sheet's title is no heading, since a search bar may stand there.
const TITLE = 'h1, h2, h3, [role=heading], .tqui-modal-top-sheet-header__title';
const SEARCH_LABEL = '.tqui-search-bar > [hidden]';

let names = 0;

/** Names an overlay for a screen reader by its title, once that is drawn. */
export function nameByTitle(pane: Element, otherwise?: Element): void {
  const title = pane.querySelector(TITLE) ?? otherwise;
  const name = title?.querySelector(SEARCH_LABEL) ?? title;
  if (name) pane.setAttribute('aria-labelledby', (name.id ||= `tqui-overlay-name-${++names}`));
}

/**
 * Makes an overlay whose content is attached a modal dialog for keyboard and screen reader.
 * The returned function gives the focus back to where it was; at the latest that happens when the overlay goes.
 */
export function makeModal(
  overlay: OverlayRef,
  { focusTraps, namedBy, leave, isBlocking, gone }: ModalBehaviour,
): () => void {
  const opener = document.activeElement;
  const pane = overlay.overlayElement;
  nameByTitle(pane, namedBy);
  pane.setAttribute('role', 'dialog');
  pane.setAttribute('aria-modal', 'true');
  pane.tabIndex = -1;
  // Not a field in it: that would raise the phone's keyboard.
  pane.focus({ preventScroll: true });
  const trap = focusTraps.create(pane);

  const releaseFocus = () => {
    if (!trap.hasAttached()) return;
    trap.destroy();
    const focused = document.activeElement;
    const isLost = !focused || focused === document.body || pane.contains(focused);
    if (isLost && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  };
  const tryToLeave = (otherwise?: () => void) => {
    // Already on its way out, it has nothing more to ask.
    if (!trap.hasAttached()) return;
    if (leave && !isBlocking?.()) leave();
    else otherwise?.();
  };
  overlay.backdropClick().subscribe(() => tryToLeave());
  // The topmost overlay that listens gets the keys, so this one also keeps them from those beneath.
  overlay.keydownEvents().subscribe(({ key }) => {
    if (key.toLowerCase() === 'escape') tryToLeave();
  });
  const releaseBackButton = takeBackButton(tryToLeave);
  overlay.detachments().subscribe(() => {
    releaseBackButton();
    releaseFocus();
    gone?.();
  });
  return releaseFocus;
}
