import { Dialog } from '@angular/cdk/dialog';
import { Service } from '@angular/core';

/** What the first open dialog hides from screen readers, with what stood there before. */
const hiddenPages = new Map<Element, string | null>();

/** Opens dialogs in the nearest `tquiCdkOverlayContainer` element, else in the app-wide container. */
@Service()
export class TquiDialogService extends Dialog {
  constructor() {
    super();
    // Each dialog has a service of its own. The last one to close must know what the first one has hidden.
    this['_ariaHiddenElements'] = hiddenPages;
  }
}
