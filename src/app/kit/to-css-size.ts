/** A size input as a CSS value: a bare number counts as pixels. */
export const toCssSize = (size: string | number): string => (typeof size === 'number' ? `${size}px` : size);
