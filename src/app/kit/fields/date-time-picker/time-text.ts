/** Two digits, except while the user types them. */
export const timeText = (value: number, isTyping: boolean): string =>
  isTyping ? String(value) : String(value).padStart(2, '0');

/** A number over the top keeps its last digit: 25 typed as an hour is the 5 that came last. */
export function typedTime(text: string, max: number): number {
  const typed = parseInt(text, 10) || 0;
  return Math.max(0, typed > max ? typed % 10 : typed);
}
