import { Component, computed, input } from '@angular/core';

/** A text whose dates stay whole at the end of a line: a browser would break them at their hyphens. */
@Component({
  selector: 'app-whole-dates',
  template: `
    @for (part of parts(); track $index) {
      <span [class.date]="$odd">{{ part }}</span>
    }
  `,
  styles: `
    .date {
      white-space: nowrap;
    }
  `,
})
export class WholeDatesComponent {
  readonly text = input.required<string>();

  /** By turns what is no date and what is one. */
  protected readonly parts = computed(() => this.text().split(/(\d+(?:-\d+)+)/));
}
