/*
 * Shows one of its projected items at a time, chosen by an index that the page owns. Computed
 * signals derive from that index the template to draw and whether each direction is blocked.
 * Nothing moves until the page changes currentIndex.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChildren, input, output, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiArrowHeaderItemComponent } from './tqui-arrow-header-item.component';

/** Steps through periods. The page writes the new index back. */
@Component({
  selector: 'tqui-arrow-header',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './tqui-arrow-header.component.html',
  styleUrl: './tqui-arrow-header.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-arrow-header' },
})
export class TquiArrowHeaderComponent {
  readonly currentIndex = input(0);
  readonly backwardDisabled = input(false);
  readonly forwardDisabled = input(false);

  readonly currentIndexChange = output<number>();

  private readonly items = contentChildren(TquiArrowHeaderItemComponent);

  /**
   * An index without an item gives undefined, not an error.
   */
  protected readonly current = computed(() => this.items()[this.currentIndex()]?.template());
  readonly isBackwardDisabled = computed(() => this.currentIndex() <= 0 || this.backwardDisabled());
  /**
   * With three items, forward is blocked from index 2 on. With none the bound is -1, so index 0
   * blocks both directions.
   */
  readonly isForwardDisabled = computed(
    () => this.currentIndex() >= this.items().length - 1 || this.forwardDisabled(),
  );
}
