const SHADES = [50, 100, 200, 300, 400, 500, 600, 700, 800, 900] as const;

export interface ThemePalette {
  theme: Record<(typeof SHADES)[number], string>;
}

export const defaultThemePalette: ThemePalette = {
  theme: {
    50: '#EDF3E8',
    100: '#D3E0C5',
    200: '#B5CB9F',
    300: '#97B678',
    400: '#81A75B',
    500: '#6B973E',
    600: '#638F38',
    700: '#588430',
    800: '#4E7A28',
    900: '#3C691B',
  },
};

/** The palette as CSS variables, ready for a `[style]` binding. */
export function themeToCssVariables({ theme }: ThemePalette): Record<string, string> {
  return Object.fromEntries(SHADES.map((shade) => [`--tqui-theme-color-${shade}`, theme[shade]]));
}
