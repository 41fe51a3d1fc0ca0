import { Component, computed, input, output, ViewEncapsulation } from '@angular/core';

/** Stars to tap. The page writes the rating back, or doesn't to only show one. */
@Component({
  selector: 'tqui-star-rating',
  template: `
    @for (star of stars(); track star) {
      <button
        class="tqui-star-rating__star"
        type="button"
        [class.tqui-star-rating__star--filled]="star <= filled()"
        [attr.aria-label]="star + ' / ' + starCount()"
        [attr.aria-pressed]="star <= filled()"
        (click)="valueChange.emit(star)"
      >
        <span class="material-icons-outlined" aria-hidden="true">star</span>
      </button>
    }
  `,
  styleUrl: './tqui-star-rating.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-star-rating', '[style.--star-count]': 'starCount()' },
})
export class TquiStarRatingComponent {
  readonly starCount = input(4);
  readonly value = input(0);

  readonly valueChange = output<number>();

  protected readonly stars = computed(() =>
    Array.from({ length: this.starCount() }, (_, index) => index + 1),
  );
  /** A star that has only begun counts as whole. */
  protected readonly filled = computed(() => Math.ceil(this.value()));
}
