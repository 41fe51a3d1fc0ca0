import { computed, type Signal } from '@angular/core';
import type { TquiThemeConsumerDirective } from './tqui-theme-consumer.directive';

/**
 * The theme's variables for an overlay's content, which doesn't inherit them from the page.
 * The overlay's input takes the enclosing consumer as its default:
 * `readonly themeConsumer = input(inject(TquiThemeConsumerDirective, { optional: true }));`
 */
export const overlayTheme = (
  consumer: Signal<TquiThemeConsumerDirective | null | undefined>,
): Signal<Record<string, string>> => computed(() => consumer()?.variables() ?? {});
