/** The server takes no more for one stock take, in bytes. The texts of the app name rounder figures. */
const LIMIT = 7_000_000;

export const isTooLarge = (bytes: number): boolean => bytes > LIMIT;

/**
 * What the user is told of photos that are too large together, in megabytes; undefined when they aren't. The figure is
 * as much above the real one as the limit in the text is.
 */
export const exceededSize = (bytes: number): number | undefined =>
  isTooLarge(bytes) ? Math.ceil(bytes / 1_000_000) + 3 : undefined;
