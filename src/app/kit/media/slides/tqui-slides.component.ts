import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  contentChildren,
  effect,
  ElementRef,
  inject,
  input,
  numberAttribute,
  output,
  signal,
  untracked,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime } from 'rxjs';
import { observeResize } from '../../element-resize';
import { SnapRowDirective } from '../snap-row/snap-row.directive';
import { TquiSlideComponent } from './tqui-slide.component';

const WIDE = 640;

/** Pages side by side: where there is room the row moves freely, on a phone it shows one in the middle, with bullets. */
@Component({
  selector: 'tqui-slides',
  imports: [NgTemplateOutlet, SnapRowDirective],
  templateUrl: './tqui-slides.component.html',
  styleUrl: './tqui-slides.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-slides' },
})
export class TquiSlidesComponent {
  readonly mode = input<'auto' | 'free' | 'paginated'>('auto');
  /** In pixels. */
  readonly spaceBetween = input(0);
  readonly selectedIndex = input(0, { transform: numberAttribute });
  /** Another slide becomes the one in front, moved by the finger or by `selectedIndex`. */
  readonly selectedIndexChange = output<number>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly componentWidth = signal(window.innerWidth);
  readonly slideItems = contentChildren(TquiSlideComponent);
  protected readonly current = signal(0);
  readonly computedMode = computed(() => {
    const mode = this.mode();
    if (mode !== 'auto') return mode;
    return this.componentWidth() >= WIDE ? 'free' : 'paginated';
  });
  protected readonly withPagination = computed(() => this.computedMode() === 'paginated');

  constructor() {
    effect(() => {
      const wanted = this.selectedIndex();
      if (wanted !== untracked(this.current)) untracked(() => this.turnTo(wanted));
    });
    observeResize(this.host)
      .pipe(debounceTime(100), takeUntilDestroyed())
      .subscribe(() => {
        // On a page that is kept out of sight it has no width
        if (this.host.clientWidth) this.componentWidth.set(this.host.clientWidth);
      });
  }

  protected turnTo(index: number): void {
    this.current.set(index);
    this.selectedIndexChange.emit(index);
  }
}
