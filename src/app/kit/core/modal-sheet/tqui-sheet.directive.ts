import { FocusTrapFactory } from '@angular/cdk/a11y';
import { type OverlayRef } from '@angular/cdk/overlay';
import { TemplatePortal } from '@angular/cdk/portal';
import {
  computed,
  contentChild,
  Directive,
  inject,
  type OnDestroy,
  output,
  signal,
  TemplateRef,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { Keyboard } from '../../../platform/keyboard';
import { makeModal } from '../overlay/make-modal';
import { onPageEvent } from '../overlay/on-page-event';
import { TquiOverlay } from '../overlay/tqui-overlay';
import { overlayTheme } from '../theme/overlay-theme';
import { SheetOptions } from './modal-sheet-options';
import { ModalSheetService } from './modal-sheet.service';

/** As long as the card's way out of the screen. */
const CLOSING_TIME = 200;

/**
 * What the modal sheet and the top sheet share: the page's content in an overlay that comes and goes by an edge. What
 * stands in an `<ng-template #whenOpen>` is made only when the sheet opens, and goes with it.
 */
@Directive()
export abstract class TquiSheet extends SheetOptions implements OnDestroy {
  private readonly overlay = inject(TquiOverlay);
  private readonly focusTraps = inject(FocusTrapFactory);
  private readonly container = inject(ViewContainerRef);
  private readonly keyboard = inject(Keyboard);
  protected readonly registry = inject(ModalSheetService);
  private readonly content = viewChild.required(TemplateRef);

  readonly presented = output<void>({ alias: 'present' });
  readonly dismissed = output<void>({ alias: 'dismiss' });
  /** Until it closes, whoever has closed it. */
  readonly isOpened = signal(false);

  protected readonly whenOpen = contentChild('whenOpen', { read: TemplateRef, descendants: false });

  protected abstract readonly paneClass: string;
  protected abstract readonly backdropClass: string;
  protected readonly themeStyles = overlayTheme(this.themeConsumer);
  protected readonly isKeyboardShown = computed(() => this.keyboard.height() > 0);
  protected readonly keyboardOffset = computed(() =>
    this.addKeyboardPadding() ? `${this.keyboard.covered()}px` : '0px',
  );

  private shown: OverlayRef | undefined;
  private releaseFocus: (() => void) | undefined;
  /** The pending end of an opening or a closing; whatever comes next calls it off. */
  private pending: ReturnType<typeof setTimeout> | undefined;

  private isPageLeft = false;
  /** It opens as soon as the user is back on its page. */
  private isAwaited = false;

  constructor() {
    super();
    this.registry.addModalSheet(this);
    onPageEvent('ionViewDidLeave', () => {
      this.isPageLeft = true;
      if (this.isOpened()) this.present();
    });
    onPageEvent('ionViewDidEnter', () => {
      this.isPageLeft = false;
      if (this.isAwaited) this.present();
    });
  }

  /** Another page has taken it away, not the user: what was being entered in it still counts. */
  get isInterrupted(): boolean {
    return !!this.shown && !this.shown.hasAttached();
  }

  present(): void {
    this.remove();
    this.isAwaited = this.isPageLeft;
    if (this.isAwaited) return this.isOpened.set(false);
    const shown = this.overlay.create({
      positionStrategy: this.overlay.position().global(),
      width: '100%',
      height: '100%',
      panelClass: [this.paneClass, ...this.panelClass().split(' ')],
      hasBackdrop: true,
      backdropClass: this.backdropClass,
      disposeOnNavigation: true,
    });
    this.shown = shown;
    shown.attach(new TemplatePortal(this.content(), this.container));
    this.releaseFocus = makeModal(shown, {
      focusTraps: this.focusTraps,
      leave: () => this.dismiss(),
      isBlocking: this.isBlocking,
      gone: () => this.shown === shown && this.isOpened.set(false),
    });
    // Drawn closed first, so that it moves into its place.
    this.pending = setTimeout(() => {
      // The user may just have gone.
      if (this.isPageLeft) return this.present();
      this.isOpened.set(true);
      this.presented.emit();
    });
  }

  dismiss(): void {
    this.isAwaited = false;
    clearTimeout(this.pending);
    this.isOpened.set(false);
    this.releaseFocus?.();
    this.shown?.backdropElement?.classList.remove('cdk-overlay-backdrop-showing');
    this.pending = setTimeout(() => {
      this.remove();
      this.dismissed.emit();
    }, CLOSING_TIME);
  }

  ngOnDestroy(): void {
    this.registry.removeModalSheet(this);
    this.remove();
  }

  private remove(): void {
    clearTimeout(this.pending);
    const shown = this.shown;
    this.shown = undefined;
    shown?.dispose();
  }
}
