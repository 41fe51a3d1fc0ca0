/** Whole hours and minutes. */
export function durationText(minutes: number): string {
  const whole = Math.round(minutes);
  return `${Math.floor(whole / 60)}h ${whole % 60}m`;
}

/** With days before them, if there are any; "-" for no time at all. */
export function minFormatDay(minutes: number | undefined): string {
  if (!minutes) return '-';
  const whole = Math.round(minutes);
  const days = Math.floor(whole / 1440);
  return `${days ? `${days}d ` : ''}${durationText(whole % 1440)}`;
}
