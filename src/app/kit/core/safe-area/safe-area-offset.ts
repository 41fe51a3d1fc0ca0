/** CSS lengths; an empty text means "not set". */
export interface SafeAreaRule {
  offset: string;
  min: string;
  max: string;
}

/**
 * How much of the device's inset still reaches into an element that lies `distance` pixels from that edge:
 * min(max(inset + offset, min) - distance, max). A CSS expression, because only the style engine knows the inset.
 */
export function safeAreaOffset(
  edge: 'top' | 'bottom',
  distance: number,
  { offset, min, max }: SafeAreaRule,
): string {
  const inset = `env(safe-area-inset-${edge}, 0px)`;
  const wanted = offset ? `${inset} + ${offset}` : inset;
  const left = `calc(${min ? `max(${wanted}, ${min})` : wanted} - ${distance}px)`;
  return max ? `min(${left}, ${max})` : left;
}
