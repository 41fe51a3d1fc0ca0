import { siteOffset } from '../clock.ts';

/** Phones tell the times of their patrols as local texts: "DD-MM-YYYY HH:mm:ss". */
export function phoneTime(time: number): string {
  const [day, clock] = new Date(time + siteOffset).toISOString().split(/[T.]/);
  return `${day.split('-').reverse().join('-')} ${clock}`;
}

/** The same moment in milliseconds; seconds may be missing. */
export function momentOf(text: string): number {
  const [day, clock] = text.split(' ');
  return Date.parse(`${day.split('-').reverse().join('-')}T${clock}+08:00`);
}
