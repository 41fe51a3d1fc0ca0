/*
 * Keeps the trades and buildings for which somebody wants to hear of new work orders. One path
 * reads the choice, a post to it sets the default, and its update takes the user's own choice.
 * Both writes go through save, which keeps one entry for each user.
 */
import { type AddPaths, needs } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Site } from '../sites/sites.ts';

/** For which trades and buildings somebody is notified of new work orders. */
export interface WorkOrderNotificationConfig {
  userId: number;
  tradeCodes: string[];
  pmsBuildingIds: number[];
}

interface Update {
  tradeCodes: string[];
  /**
   * Only the building id is kept; the site code is dropped on saving.
   */
  pmsBuildings: { siteCode: string; buildingID: number }[];
}

/** Who isn't among them has never chosen. */
export function makeWorkOrderConfigs(): WorkOrderNotificationConfig[] {
  return [{ userId: 1001, tradeCodes: ['E'], pmsBuildingIds: [101, 102] }];
}

export const workOrderConfig: AddPaths = (api, backEnd) => {
  const path = '/param/workOrderNotificationConfig/me';
  const reads = needs('OVK_OP:rWO');

  function save(config: WorkOrderNotificationConfig) {
    const { workOrderConfigs } = backEnd.records;
    // Collected before the splice, which empties the list.
    const others = workOrderConfigs.filter(({ userId }) => userId !== config.userId);
    // Empties and refills the same array, so whoever holds it sees the change. The new entry goes
    // to the end.
    workOrderConfigs.splice(0, Infinity, ...others, config);
    return asSent(config);
  }

  api.get(path, reads, ({ account }) => {
    const { userId } = account;
    const saved = backEnd.records.workOrderConfigs.find((config) => config.userId === userId);
    // Somebody who never chose gets two empty lists, and nothing is stored by reading.
    return asSent(saved ?? { userId, tradeCodes: [], pmsBuildingIds: [] });
  });

  // Replaces an earlier choice with the default of the account.
  api.post(path, reads, ({ account }) => ({ data: save(defaultFor(account, backEnd.records.sites)) }));

  api.post<{ Body: Update }>(`${path}/update`, reads, ({ account, body }) => {
    // Number turns an id sent as text, such as '101', into 101, so the stored ids are numbers.
    const pmsBuildingIds = body.pmsBuildings.map(({ buildingID }) => Number(buildingID));
    return { data: save({ userId: account.userId, tradeCodes: body.tradeCodes, pmsBuildingIds }) };
  });
};

/** The own trade, at all buildings where somebody works. */
const defaultFor = ({ userId, tradeCode, siteCodes }: Account, sites: Site[]) => ({
  userId,
  tradeCodes: tradeCode ? [tradeCode] : [],
  pmsBuildingIds: sites
    .filter(({ code }) => siteCodes.includes(code))
    .flatMap(({ buildings }) => buildings.map(({ id }) => id)),
});

const asSent = ({ tradeCodes, pmsBuildingIds }: WorkOrderNotificationConfig) => ({
  tradeCodes,
  pmsBuildingIds,
});
