import { Component, computed, inject, input } from '@angular/core';
import { TQUI_PLATFORM } from './tqui-platform';

/** A card's title with its colour strip, an icon and what is marked `tquiSuffix`. */
@Component({
  selector: 'tqui-card-header',
  template: `
    <span class="tqui-card-header__rect"></span>
    @if (iconUrl()) {
      <span class="tqui-card-header__icon" [style.background-image]="iconImage()"></span>
    }
    <div class="tqui-card-header__title"><ng-content /></div>
    <ng-content select="[tquiSuffix]" />
  `,
  styleUrl: './tqui-card-header.component.scss',
  host: { class: 'tqui-card-header', '[class]': 'platformClass' },
})
export class TquiCardHeaderComponent {
  readonly iconUrl = input('');
  protected readonly iconImage = computed(() => `url('${this.iconUrl()}')`);
  protected readonly platformClass = `tqui-card-header--${inject(TQUI_PLATFORM)}`;
}
