import { Component, computed, input } from '@angular/core';

/** A text whose dates stay whole at the end of a line: a browser would break them at their hyphens. */
@Component({
  selector: 'app-whole-dates',
  template: `
    @for (word of words(); track $index) {
      <span>{{ word }}</span>&ngsp;
    }
  `,
  styles: `
    span {
      white-space: nowrap;
    }
  `,
})
export class WholeDatesComponent {
  readonly text = input.required<string>();

  protected readonly words = computed(() => this.text().split(' '));
}
