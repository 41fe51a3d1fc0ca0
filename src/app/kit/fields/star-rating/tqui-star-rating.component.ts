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
        <!-- Drawn: a glyph would grow with the text, and the last star stand alone in a second row. -->
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path
            d="M12 17.25 18.19 21 16.55 13.97 22 9.23 14.81 8.63 12 2 9.19 8.63 2 9.23 7.45 13.97 5.81 21z"
          />
        </svg>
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
