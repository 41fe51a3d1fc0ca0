import { FocusTrapFactory } from '@angular/cdk/a11y';
import { type OverlayRef } from '@angular/cdk/overlay';
import { TemplatePortal } from '@angular/cdk/portal';
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  type OnDestroy,
  output,
  signal,
  TemplateRef,
  viewChild,
  ViewContainerRef,
  ViewEncapsulation,
} from '@angular/core';
import { makeModal } from '../overlay/make-modal';
import { TquiOverlay } from '../overlay/tqui-overlay';
import { popoverPositions, type PopoverXPosition, type PopoverYPosition } from './popover-positions';

/** A small card of the page's own content, shown beside the element that opened it. */
@Component({
  selector: 'tqui-popover',
  template: `
    <ng-template>
      <div class="tqui-popover__popover" [class]="popoverClass()"><ng-content /></div>
    </ng-template>
  `,
  styleUrl: './tqui-popover.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-popover' },
})
export class TquiPopoverComponent implements OnDestroy {
  private readonly overlay = inject(TquiOverlay);
  private readonly focusTraps = inject(FocusTrapFactory);
  private readonly container = inject(ViewContainerRef);
  private readonly content = viewChild.required(TemplateRef);
  private readonly shown = signal<OverlayRef | undefined>(undefined);
  private anchor?: Element;

  readonly panelClass = input('');
  readonly popoverClass = input('');
  readonly xPosition = input<PopoverXPosition>('after');
  readonly yPosition = input<PopoverYPosition>('below');
  /** Pixels to the right. */
  readonly xOffset = input(0);
  /** Pixels down. */
  readonly yOffset = input(7);

  readonly opened = output<void>({ alias: 'open' });
  readonly closed = output<void>({ alias: 'close' });

  readonly isOpened = computed(() => !!this.shown());

  open(anchor: Element | ElementRef<Element>): void {
    if (this.isOpened()) return;
    const element = anchor instanceof ElementRef ? anchor.nativeElement : anchor;
    this.anchor = element;
    const shown = this.overlay.create({
      positionStrategy: this.positionAt(element),
      panelClass: ['tqui-popover-panel', ...this.panelClass().split(' ')],
      hasBackdrop: true,
      backdropClass: 'tqui-popover-backdrop',
      disposeOnNavigation: true,
    });
    shown.attach(new TemplatePortal(this.content(), this.container));
    makeModal(shown, {
      focusTraps: this.focusTraps,
      namedBy: element,
      leave: () => this.close(),
      // Still counted as shown: a move in the history took it away.
      gone: () => this.shown() === shown && this.close(),
    });
    this.shown.set(shown);
    this.opened.emit();
  }

  /** Looks for its place anew, after its content has become larger or smaller. */
  place(): void {
    if (this.anchor) this.shown()?.updatePositionStrategy(this.positionAt(this.anchor));
  }

  close(): void {
    this.remove();
    this.closed.emit();
  }

  ngOnDestroy(): void {
    this.remove();
  }

  private remove(): void {
    const shown = this.shown();
    this.shown.set(undefined);
    shown?.dispose();
  }

  private positionAt(anchor: Element) {
    return this.overlay
      .position()
      .flexibleConnectedTo(anchor)
      .withPositions(
        popoverPositions({
          xPosition: this.xPosition(),
          yPosition: this.yPosition(),
          xOffset: this.xOffset(),
          yOffset: this.yOffset(),
        }),
      )
      .withLockedPosition()
      .withGrowAfterOpen()
      .withTransformOriginOn('.tqui-popover__popover');
  }
}
