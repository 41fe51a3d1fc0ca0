/*
 * Holds the current palette in one signal, which the consumer directive's computed variables
 * follow; setTheme replaces it whole.
 */
import { Service, signal } from '@angular/core';
import { defaultThemePalette, type ThemePalette } from './theme-palette';

@Service()
export class TquiThemeService {
  private readonly palette = signal(defaultThemePalette);
  readonly theme = this.palette.asReadonly();

  setTheme(palette: ThemePalette): void {
    this.palette.set(palette);
  }
}
