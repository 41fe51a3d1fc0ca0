/** What choosing another site does to the type of a report. */
export type SiteChange =
  /** The report's own type stays or comes back: no other is asked for. */
  | 'ownType'
  /** The user is asked first, for a type of the new region's table must be chosen. */
  | 'asks'
  /** The type already chosen for that region stays. */
  | 'newType';

/**
 * General defects have a table of types for each region, near misses one for all. `home` is the region that the report
 * had when the edit began, `shown` that of the site now in the field.
 */
export function siteChangeOf(
  urgent: boolean,
  home: string | undefined,
  shown: string | undefined,
  picked: string | undefined,
): SiteChange {
  if (urgent || picked === home) return 'ownType';
  return picked === shown ? 'newType' : 'asks';
}
