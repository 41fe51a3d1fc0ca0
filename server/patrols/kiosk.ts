/*
 * Answers the paths for the passwords of shared phones. A site has at most one password through
 * these paths, kept with the ids of the users who have joined it, and the checks go by that list
 * of users.
 */
import { type AddPaths, done } from '../family.ts';

/** The password of a site that lends its guards shared phones. Whoever knows it can end the sharing. */
export interface KioskPassword {
  siteCode: string;
  password: string;
  userIds: number[];
}

interface Membership {
  siteCode: string;
  userId: number;
}

export const kioskPasswords: AddPaths = (api, backEnd) => {
  // Read anew at each request, so that a list put in place of the old one is noticed.
  const passwords = () => backEnd.records.kioskPasswords;
  const ofSite = (siteCode?: string) => passwords().find((each) => each.siteCode === siteCode);

  api.get('/patrol/password/exist', ({ account }) => ({
    data: passwords().some(({ userIds }) => userIds.includes(account.userId)),
  }));

  api.get('/patrol/password/site/get', ({ account }) => ({
    data: backEnd.records.sites
      .filter(({ code, moduleType }) => account.siteCodes.includes(code) && moduleType.includes('PATROL'))
      .map(({ id, name, code }) => ({ id, name, code })),
  }));

  api.get<{ Querystring: { siteCode?: string } }>('/patrol/password/site/exist', ({ query }) => ({
    data: !!ofSite(query.siteCode),
  }));

  api.post<{ Body: Membership }>('/patrol/password/add/user', ({ account, body }) => {
    // Adds the signed-in user, whatever userId the body gives. A site without a password changes
    // nothing and still gets `done`.
    ofSite(body.siteCode)?.userIds.push(account.userId);
    return done;
  });

  api.post<{ Body: Membership & { password: string } }>('/patrol/password/update', ({ account, body }) => {
    const { siteCode, password } = body;
    const known = ofSite(siteCode);
    // A first password stays: despite its name, the path only sets one where there is none.
    if (known) return { status: 'FAIL', response: 'This site has a password already.' };
    passwords().push({ siteCode, password, userIds: [account.userId] });
    return done;
  });

  // Password and user have to match in the same entry, so another site's password doesn't do.
  api.post<{ Body: { password: string } }>('/patrol/password/match', ({ account, body }) => ({
    data: passwords().some(
      ({ password, userIds }) => password === body.password && userIds.includes(account.userId),
    ),
  }));
};
