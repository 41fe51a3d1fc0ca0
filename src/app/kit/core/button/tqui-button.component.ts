import { Component, computed, ElementRef, inject, input, output } from '@angular/core';

/** A button; as `tqui-stroked-button` outlined, else filled. */
@Component({
  selector: 'tqui-button, tqui-stroked-button, tqui-flat-button',
  templateUrl: './tqui-button.component.html',
  styleUrl: './tqui-button.component.scss',
  host: { class: 'tqui-button', '[class]': 'classes()' },
})
export class TquiButtonComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** "default", "primary" or "warn"; a page recolours a single button through `--tqui-button-color`. */
  readonly color = input('default');
  readonly disabled = input(false);
  /** Given by the tag unless set. */
  readonly type = input<'flat' | 'stroked'>();
  readonly buttonClick = output<MouseEvent>();

  protected readonly classes = computed(() => {
    const type = this.type() ?? (this.host.localName === 'tqui-stroked-button' ? 'stroked' : 'flat');
    return `tqui-${type}-button tqui-button--${this.color()}`;
  });

  constructor() {
    // Pages also put plain click handlers on the tag. Angular would join a host listener with those; this one
    // hears the click before them and can keep it from them.
    this.host.addEventListener('click', (event) => this.silenceWhileDisabled(event), { capture: true });
  }

  private silenceWhileDisabled(event: Event): void {
    if (!this.disabled()) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  }
}
