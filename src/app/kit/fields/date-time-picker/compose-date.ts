/** The day picked, at the time chosen before; without one, the day's start. */
export function onDay(day: Date, value: Date | null): Date {
  const date = new Date(day);
  if (value) date.setHours(value.getHours(), value.getMinutes(), 0, 0);
  return date;
}

export function atHour(hour: number, value: Date | null): Date {
  const date = value ? new Date(value) : new Date();
  date.setHours(hour);
  return date;
}

export function atMinute(minute: number, value: Date | null): Date {
  const date = value ? new Date(value) : new Date();
  date.setMinutes(minute);
  return date;
}
