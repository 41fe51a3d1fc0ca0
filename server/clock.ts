const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;
/** Hong Kong and the mainland share one time zone, without summer time. */
export const siteOffset = 8 * hour;

interface Span {
  days?: number;
  hours?: number;
  minutes?: number;
}

/** Midnight at the sites, at the beginning of the day in which the time lies. */
export function midnightOf(time: number | string): number {
  return Math.floor((new Date(time).getTime() + siteOffset) / day) * day - siteOffset;
}

/** The back end's time. Everything that needs "now" asks here, so that a test can stop it. */
export class Clock {
  private stoppedAt: number | null = null;

  now(): number {
    return this.stoppedAt ?? Date.now();
  }

  /** Stops the clock at a time; null lets it run with the real one again. */
  set(time: number | null): void {
    this.stoppedAt = time;
  }

  /** The time so far from now as records hold it; negative spans lie in the past. */
  from(span: Span = {}): string {
    const { days = 0, hours = 0, minutes = 0 } = span;
    return new Date(this.now() + days * day + hours * hour + minutes * minute).toISOString();
  }

  /** An hour of the sites' day ("14:00"), today or so many days from today. */
  at(time: string, days = 0): string {
    const [hours, minutes] = time.split(':').map(Number);
    return new Date(midnightOf(this.now()) + days * day + hours * hour + minutes * minute).toISOString();
  }
}
