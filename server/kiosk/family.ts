/*
 * Keeps a password for each site's shared patrol devices and the users tied to it. The first user
 * to set a password for a site creates its record; later users are added to that record. A match
 * is then looked for only among the sites that list the user. All routes need the same right and
 * share the one list of sites, which they change in place.
 */
import { ApiError } from '../api-error.ts';
import { done, type Family, needs } from '../family.ts';

/** A site whose shared patrol devices are released with a password. */
export interface KioskSite {
  siteCode: string;
  password: string;
  /** Whose devices they are. */
  userIds: number[];
}

interface SiteBody {
  siteCode: string;
  siteId: number;
  siteName: string;
  userId: number;
}

export const kiosk: Family<{ kioskSites: KioskSite[] }> = {
  // The other sites get theirs from whoever starts kiosk mode there first.
  records: () => ({ kioskSites: [{ siteCode: 'KTP', password: 'kestrel-27', userIds: [] }] }),

  paths(api, backEnd) {
    const guarded = needs('OVK_OP:sKioskMod');
    // Gives undefined for a site without a password, which the callers use as their test.
    const siteOf = (siteCode: string) =>
      backEnd.records.kioskSites.find((site) => site.siteCode === siteCode);

    api.get('/patrol/password/exist', guarded, ({ account }) => ({
      data: backEnd.records.kioskSites.some(({ userIds }) => userIds.includes(account.userId)),
    }));

    // Offers only the caller's own sites that have patrols, cut down to three fields.
    api.get('/patrol/password/site/get', guarded, ({ account }) => ({
      data: backEnd.records.sites
        .filter(({ code, moduleType }) => account.siteCodes.includes(code) && moduleType.includes('PATROL'))
        .map(({ id, name, code }) => ({ id, name, code })),
    }));

    api.get<{ Querystring: { siteCode: string } }>('/patrol/password/site/exist', guarded, ({ query }) => ({
      data: !!siteOf(query.siteCode),
    }));

    api.post<{ Body: SiteBody }>('/patrol/password/add/user', guarded, ({ account, body }) => {
      const site = siteOf(body.siteCode);
      // A user can only join an existing record, so the password has to be set by an update first.
      if (!site) throw new ApiError(400, '40001', 'The MO has no kiosk password yet');
      site.userIds.push(account.userId);
      return done;
    });

    api.post<{ Body: SiteBody & { password: string } }>(
      '/patrol/password/update',
      guarded,
      ({ account, body }) => {
        const { siteCode, password } = body;
        // Told in a normal answer with status 'FAILED', not as an error. Checking before the push
        // keeps one record for each site code, which siteOf relies on.
        if (siteOf(siteCode)) return { status: 'FAILED', response: 'This MO has a kiosk password already' };
        backEnd.records.kioskSites.push({ siteCode, password, userIds: [account.userId] });
        return { ...done, response: '' };
      },
    );

    // Both conditions must hold for the same site: the password of a site that doesn't list the
    // user gives false.
    api.post<{ Body: { password: string } }>('/patrol/password/match', guarded, ({ account, body }) => ({
      data: backEnd.records.kioskSites.some(
        ({ userIds, password }) => userIds.includes(account.userId) && password === body.password,
      ),
    }));
  },
};
