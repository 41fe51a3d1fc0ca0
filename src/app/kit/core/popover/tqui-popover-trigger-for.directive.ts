import { booleanAttribute, Directive, effect, ElementRef, inject, input, Renderer2 } from '@angular/core';

/** What a trigger can open: the popover itself or a component around one. */
export interface TquiPopoverTarget {
  open(anchor: Element): void;
  close(): void;
}

/** Opens a popover at its element when the element is tapped, or on another event of it. */
@Directive({
  selector: '[tquiPopoverTriggerFor]',
  exportAs: 'tquiPopoverTrigger',
  host: { 'aria-haspopup': 'dialog' },
})
export class TquiPopoverTriggerForDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly tquiPopoverTriggerFor = input<TquiPopoverTarget | null>();
  readonly tquiPopoverTriggerOn = input('click');
  readonly disabled = input(false, { transform: booleanAttribute });

  constructor() {
    const renderer = inject(Renderer2);
    effect((onCleanup) => {
      onCleanup(renderer.listen(this.element, this.tquiPopoverTriggerOn(), () => this.open()));
    });
  }

  open(): void {
    const popover = this.popoverTo('open');
    if (!this.disabled()) popover.open(this.element);
  }

  close(): void {
    this.popoverTo('close').close();
  }

  private popoverTo(action: string): TquiPopoverTarget {
    const popover = this.tquiPopoverTriggerFor();
    if (popover) return popover;
    throw new Error(`PopoverTrigger: Trying to ${action} popover but popover is not set in PopoverTrigger`);
  }
}
