import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  type TemplateRef,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { injectVirtualizer } from '@tanstack/angular-virtual';
import { TquiListEndComponent } from '../../kit/core/list-end/tqui-list-end.component';
import { observeResize } from '../../kit/element-resize';
import { keepSizeWhileHidden } from './hidden-page';

const TYPICAL_CARD = 160;

/**
 * The pull-to-refresh list of most list pages. Only the cards in and near view exist. Elements marked
 * `vir-custom-head` stand above the first card and scroll away with the list, `vir-custom-foot` below the last one.
 */
@Component({
  selector: 'app-card-list',
  imports: [IonContent, IonRefresher, IonRefresherContent, NgTemplateOutlet, TquiListEndComponent],
  templateUrl: './card-list.component.html',
  styleUrl: './card-list.component.scss',
})
export class CardListComponent<T> {
  readonly itemDataList = input<readonly T[]>([]);
  /** Shows that the next cards are on their way. */
  readonly isLoadMore = input(false);
  /** Shows that there are more, which could not be loaded. */
  readonly isCutShort = input(false);
  readonly itemTemplate = input<TemplateRef<{ $implicit: T }>>();
  /** Whether the user may pull the list down to load it anew. */
  readonly isRefreshable = input(true);

  /** The page completes the refresher when its reload has ended. */
  readonly onRefresh = output<CustomEvent>();
  /** The user has come to the last card, or wants the missing next ones. A page that has no more ignores it. */
  readonly onScrollEnd = output();

  private readonly content = viewChild.required(IonContent);
  private readonly head = viewChild.required<ElementRef<HTMLElement>>('head');
  private readonly cards = viewChildren<ElementRef<HTMLElement>>('card');
  private readonly scrollElement = signal<HTMLElement | undefined>(undefined);
  private readonly headHeight = signal(0);
  private readonly target = signal<{ readonly index: number } | undefined>(undefined);

  private readonly virtualizer = injectVirtualizer<HTMLElement, HTMLElement>(() => ({
    scrollElement: this.scrollElement(),
    count: this.itemDataList().length,
    estimateSize: () => TYPICAL_CARD,
    overscan: 3,
    scrollMargin: this.headHeight(),
    ...keepSizeWhileHidden,
  }));

  protected readonly height = computed(() => this.virtualizer.getTotalSize());
  protected readonly inView = computed(() => {
    const items = this.itemDataList();
    return this.virtualizer
      .getVirtualItems()
      .filter(({ index }) => index < items.length)
      .map(({ index, start }) => ({ index, top: start - this.headHeight(), item: items[index] }));
  });

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(async () => {
      const head = this.head().nativeElement;
      observeResize(head)
        .pipe(takeUntilDestroyed(destroyed))
        .subscribe(() => this.headHeight.set(head.offsetHeight));
      this.scrollElement.set(await this.content().getScrollElement());
    });
    afterRenderEffect(() =>
      this.cards().forEach(({ nativeElement }) => this.virtualizer.measureElement(nativeElement)),
    );
    afterRenderEffect(() => {
      const target = this.target();
      if (target && this.scrollElement())
        untracked(() => this.virtualizer.scrollToIndex(target.index, { align: 'start' }));
    });
  }

  /** Puts a card at the top, as soon as there is a list. */
  showItem(index: number): void {
    this.target.set({ index });
  }

  /** Back to the top. */
  reset(): void {
    this.scrollElement()?.scrollTo({ top: 0 });
  }
}
