import { computed, Directive, inject } from '@angular/core';
import { themeToCssVariables } from './theme-palette';
import { TquiThemeService } from './tqui-theme.service';

/** Gives its element, and everything in it, the theme's colours as CSS variables. */
@Directive({
  selector: '[tquiThemeConsumer]',
  exportAs: 'tquiThemeConsumer',
  host: { '[style]': 'variables()' },
})
export class TquiThemeConsumerDirective {
  readonly theme = inject(TquiThemeService).theme;
  readonly variables = computed(() => themeToCssVariables(this.theme()));
}
