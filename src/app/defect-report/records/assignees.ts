import type { Assignee } from './defect-bodies';
import type { AssignedGroup, AssigneeUser } from './defect-records';

/** Who may be asked to follow up a report: a group has `groupUserNames`. */
export interface GroupCandidate extends AssignedGroup {
  readonly userCount: number;
  readonly groupUserNames: string;
}

export interface UserCandidate extends AssigneeUser {
  readonly name: string;
}

export type Candidate = GroupCandidate | UserCandidate;

export const isGroup = (candidate: Candidate): candidate is GroupCandidate => 'groupUserNames' in candidate;

/** The same in a request. */
export const assigneeOf = (candidate: Candidate): Assignee =>
  isGroup(candidate) ? { assignedGroupId: candidate.id } : { followUpBy: candidate.id };

export const userCandidate = (user: AssigneeUser, signedInUserId: number): UserCandidate => ({
  ...user,
  name: user.id === signedInUserId ? `${user.displayName} (Me)` : user.displayName,
});

export function groupCandidate(group: AssignedGroup): GroupCandidate {
  const names = (group.assignedGroupUsers ?? []).map(({ user }) => user.displayName);
  return { ...group, userCount: names.length, groupUserNames: names.join(', ') };
}
