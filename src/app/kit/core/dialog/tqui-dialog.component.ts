import type { DialogRef } from '@angular/cdk/dialog';
import {
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  type TemplateRef,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { Keyboard } from '../../../platform/keyboard';
import { toCssSize } from '../../to-css-size';
import { takeBackButton } from '../overlay/back-button';
import { onPageEvent } from '../overlay/on-page-event';
import { OVERLAY_IN_OWN_LAYER } from '../overlay/tqui-overlay';
import { overlayTheme } from '../theme/overlay-theme';
import { TquiThemeConsumerDirective } from '../theme/tqui-theme-consumer.directive';
import { TquiDialogContentComponent, TquiDialogHeaderComponent } from './tqui-dialog-slots';
import { TquiDialogService } from './tqui-dialog.service';

/** Open while `isOpen` is true. Escape, the phone's Back and a tap beside it only report `dismiss`: the page decides. */
@Component({
  selector: 'tqui-dialog',
  templateUrl: './tqui-dialog.component.html',
  styleUrl: './tqui-dialog.component.scss',
  encapsulation: ViewEncapsulation.None,
  // A service of its own, since it takes the overlay's settings and container from where it is provided.
  providers: [TquiDialogService, OVERLAY_IN_OWN_LAYER],
})
export class TquiDialogComponent {
  private readonly dialog = inject(TquiDialogService);
  private readonly keyboard = inject(Keyboard);

  readonly isOpen = input(true);
  /** None of them reports anything. */
  readonly isBlocking = input(false);
  readonly dialogClass = input('');
  readonly themeConsumer = input(inject(TquiThemeConsumerDirective, { optional: true }));
  readonly width = input<string | number>();
  readonly minWidth = input<string | number>();
  readonly maxWidth = input<string | number>();
  readonly height = input<string | number>();
  readonly minHeight = input<string | number>();
  readonly maxHeight = input<string | number>();
  readonly dismiss = output();

  protected readonly theme = overlayTheme(this.themeConsumer);
  protected readonly styles = computed(() => ({
    ...this.theme(),
    width: cssSize(this.width()),
    minWidth: cssSize(this.minWidth()),
    maxWidth: cssSize(this.maxWidth()),
    height: cssSize(this.height()),
    minHeight: cssSize(this.minHeight()),
    maxHeight: cssSize(this.maxHeight()),
  }));

  private readonly template = viewChild.required<TemplateRef<unknown>>('template');
  private readonly header = contentChild(TquiDialogHeaderComponent);
  private readonly content = contentChild(TquiDialogContentComponent);
  private opened: DialogRef | undefined;

  constructor() {
    effect(() => {
      const isOpen = this.isOpen();
      untracked(() => (isOpen ? this.open() : this.close()));
    });
    // It stands in the middle of what the keyboard leaves.
    effect(() => {
      const covered = this.keyboard.covered();
      if (this.opened) this.opened.overlayRef.hostElement.style.paddingBottom = `${covered}px`;
    });
    inject(DestroyRef).onDestroy(() => this.close());
    onPageEvent('ionViewWillLeave', () => this.close());
    onPageEvent('ionViewDidEnter', () => {
      if (this.isOpen()) this.open();
    });
  }

  private open(): void {
    // The page may enter before the first `isOpen` has been seen.
    if (this.opened) return;
    this.opened = this.dialog.open(this.template(), {
      panelClass: 'tqui-dialog-panel',
      backdropClass: 'tqui-dialog-backdrop',
      ariaLabelledBy: (this.header() ?? this.content())?.id,
      ariaDescribedBy: this.header() && this.content()?.id,
      // The focus goes to the dialog itself, so that it is read out, and to none of its buttons or fields.
      autoFocus: 'dialog',
      disableClose: true,
      closeOnNavigation: false,
    });
    this.opened.keydownEvents.subscribe((event) => {
      if (event.key.toLowerCase() === 'escape') this.reportDismiss();
    });
    this.opened.backdropClick.subscribe(() => this.reportDismiss());
    this.opened.closed.subscribe(
      takeBackButton((next) => (this.isBlocking() ? next() : this.dismiss.emit())),
    );
  }

  private close(): void {
    this.opened?.close();
    this.opened = undefined;
  }

  private reportDismiss(): void {
    if (!this.isBlocking()) this.dismiss.emit();
  }
}

const cssSize = (size: string | number | undefined) => (size ? toCssSize(size) : undefined);
