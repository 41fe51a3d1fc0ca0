/*
 * Makes the groups that can follow up reports, one of each team for each site, and shapes a group
 * for sending. A group stores just the user ids of its people; `groupAsSent` looks them up again
 * in the company.
 */
import type { Company } from '../company.ts';

/** People who follow up the reports of a site together. */
export interface DefectGroup {
  id: number;
  name: string;
  siteId: number;
  userIds: number[];
}

/**
 * The position of a team goes into the ids of its groups, so a new one belongs at the end.
 */
const teams = [
  { name: 'Technical Team', department: 'Technical Services' },
  { name: 'Security Team', department: 'Security' },
  { name: 'Safety Team', department: 'Safety' },
  // Everybody has left it.
  { name: 'Renovation Project Team', department: '' },
];

export function makeDefectGroups({ sites, accounts, colleagues }: Company): DefectGroup[] {
  const people = [...accounts, ...colleagues];
  // Site 1 gets the ids 10 to 13, "Technical Team" being 10. More than ten teams would run into
  // the ids of the next site.
  return sites.flatMap(({ id, code }) =>
    teams.map(({ name, department }, index) => ({
      id: id * 10 + index,
      name: `${code} ${name}`,
      siteId: id,
      userIds: people
        .filter((person) => department && person.department === department && person.siteCodes.includes(code))
        .map(({ userId }) => userId),
    })),
  );
}

/** A group as the app reads it, with its people. */
export function groupAsSent({ id, name, userIds }: DefectGroup, { accounts, colleagues }: Company) {
  return {
    id,
    name,
    assignedGroupUsers: [...accounts, ...colleagues]
      .filter(({ userId }) => userIds.includes(userId))
      .map(({ displayName, title, department, email }) => ({
        user: { displayName, title, department, email },
      })),
  };
}
