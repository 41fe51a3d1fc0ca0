import type { PatroledRoute, PatroledStatus } from '../../patrol-data';

/** How many patrols on the device the server doesn't have, a running one among them. */
export function pendingPatrols(
  patrols: readonly PatroledRoute[],
  statuses: readonly PatroledStatus[],
): number {
  const sent = new Set(
    statuses.filter(({ isSuccessful }) => isSuccessful).map(({ uniqueIdentifier }) => uniqueIdentifier),
  );
  return patrols.filter(({ patrolUniqueIdentifier }) => !sent.has(patrolUniqueIdentifier)).length;
}
