/*
 * Puts a list of options into a popover that opens at an element given by the caller. Opening
 * scrolls to the selected row; choosing emits the option and, unless `closeOnSelect` is off,
 * closes the popover. The selection is only read from `selectedOption`, never stored here.
 */
import {
  afterRenderEffect,
  Component,
  type ElementRef,
  input,
  output,
  untracked,
  viewChild,
  viewChildren,
  ViewEncapsulation,
} from '@angular/core';
import type { PopoverXPosition, PopoverYPosition } from '../../core/popover/popover-positions';
import { TquiPopoverComponent } from '../../core/popover/tqui-popover.component';
import { TquiOptionSkeletonComponent } from '../option-skeleton.component';
import { type AnyOption, isSameOption } from '../select-option';
import { TquiSelectPopoverOptionDirective } from './tqui-select-popover-option.directive';

/** A short list of options beside the element that opened it. The page writes the choice back. */
@Component({
  selector: 'tqui-select-popover',
  imports: [TquiOptionSkeletonComponent, TquiPopoverComponent, TquiSelectPopoverOptionDirective],
  templateUrl: './tqui-select-popover.component.html',
  styleUrl: './tqui-select-popover.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-select-popover' },
})
export class TquiSelectPopoverComponent<O extends AnyOption = AnyOption> {
  readonly options = input<readonly O[]>([]);
  /** Grey bars stand for the options until there are any. */
  readonly isLoading = input(false);
  readonly selectedOption = input<AnyOption | null>(null);
  readonly closeOnSelect = input(true);
  readonly xPosition = input<PopoverXPosition>('after');
  readonly yPosition = input<PopoverYPosition>('below');
  readonly xOffset = input(0);
  readonly yOffset = input(7);
  readonly containerClass = input('');

  /**
   * `open` and `close` are methods of this class, so the outputs carry those names only as
   * aliases.
   */
  readonly opened = output<void>({ alias: 'open' });
  readonly closed = output<void>({ alias: 'close' });
  readonly selectedOptionChange = output<O>();

  private readonly popover = viewChild.required(TquiPopoverComponent);
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  private readonly rows = viewChildren(TquiSelectPopoverOptionDirective);

  /**
   * A template reaches only members of its component, so the imported function is made one.
   */
  protected readonly isSameOption = isSameOption;

  constructor() {
    afterRenderEffect(() => {
      // They may come while the list is open already.
      this.options();
      // Signals read while placing must not become triggers of this effect; it runs for `options`
      // alone, once the new rows are rendered.
      untracked(() => this.popover().place());
    });
  }

  open(anchor: Element | ElementRef<Element>): void {
    this.popover().open(anchor);
  }

  close(): void {
    this.popover().close();
  }

  protected choose(option: O): void {
    // Emitted before closing, so listeners hear of the choice first.
    this.selectedOptionChange.emit(option);
    if (this.closeOnSelect()) this.close();
  }

  protected onOpen(): void {
    this.opened.emit();
    // Compared by key, so a selected object from an older list still finds its row. Without a
    // match the list stays where it is.
    const selected = this.rows().find((row) => isSameOption(row.option(), this.selectedOption()));
    // `offsetTop` counts from the nearest positioned ancestor, so the row lands at the upper edge
    // only if the list is that ancestor.
    if (selected) this.list().nativeElement.scrollTop = selected.elRef.nativeElement.offsetTop;
  }
}
