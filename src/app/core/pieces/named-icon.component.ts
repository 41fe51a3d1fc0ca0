import { Component, computed, input } from '@angular/core';

const PICTURE = 'svgIcon:';

/** A glyph of the icon font, or after "svgIcon:" the name of one of the defect pictures, in the colour of the text around it. */
@Component({
  selector: 'app-named-icon',
  template: `
    @if (picture(); as url) {
      <span class="picture" [style.mask-image]="url"></span>
    } @else {
      <span class="material-icons-outlined">{{ icon() }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      font-size: 24px;
    }

    .material-icons-outlined {
      font-size: inherit;
    }

    .picture {
      width: 1em;
      height: 1em;
      background: currentColor;
      mask: center / contain no-repeat;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class NamedIconComponent {
  readonly icon = input.required<string>();

  protected readonly picture = computed(
    () =>
      this.icon().startsWith(PICTURE) &&
      `url("assets/icon/defect-report/${this.icon().slice(PICTURE.length)}.svg")`,
  );
}
