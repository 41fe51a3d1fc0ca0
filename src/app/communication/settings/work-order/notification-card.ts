import type {
  PmsBuilding,
  WorkOrderNotificationConfig,
  WorkOrderNotificationConfigUpdate,
} from '../../work-order-notification.service';

export interface NotificationRow {
  readonly name: string;
  /** A trade's code or a building's id. */
  readonly value: string | number;
  readonly completed: boolean;
}

export interface NotificationGroup {
  /** I18n key or ready text. */
  readonly name: string;
  /** Of buildings: the code of their site. */
  readonly key?: string;
  readonly children: readonly NotificationRow[];
}

/** What the user may tick under one heading. */
export interface NotificationCardData {
  readonly icon: string;
  /** I18n keys. */
  readonly title: string;
  readonly tip: string;
  /** Something must be ticked. */
  readonly isRequired: boolean;
  readonly datas: readonly NotificationGroup[];
}

export interface Named {
  readonly code: string;
  readonly name: string;
}

export function tradesCard(
  { tradeCodes }: WorkOrderNotificationConfig,
  trades: readonly Named[],
): NotificationCardData {
  const children = trades.map(({ code, name }) => ({
    name,
    value: code,
    completed: tradeCodes.includes(code),
  }));
  return {
    icon: 'handyman',
    title: 'SETTINGS.TRADES_NOTIFICATION',
    tip: 'SETTINGS.TRADES_TIPS',
    isRequired: true,
    datas: [{ name: 'SETTINGS.ALL_TRADES_NOTIFICATION', children }],
  };
}

/** Sites and their buildings come in the order of the buildings. */
export function buildingsCard(
  { pmsBuildingIds }: WorkOrderNotificationConfig,
  buildings: readonly PmsBuilding[],
  sites: readonly Named[],
): NotificationCardData {
  // The server is not of one mind whether ids are numbers.
  const chosen = new Set(pmsBuildingIds.map(String));
  const siteCodes = [...new Set(buildings.map(({ siteCode }) => siteCode))];
  return {
    icon: 'domain',
    title: 'SETTINGS.BUILDINGS_NOTIFICATION',
    tip: 'SETTINGS.BUILDING_TIPS',
    isRequired: false,
    datas: siteCodes.map((key) => ({
      key,
      name: sites.find(({ code }) => code === key)?.name ?? key,
      children: buildings
        .filter(({ siteCode }) => siteCode === key)
        .map(({ buildingID, name }) => ({
          name,
          value: buildingID,
          completed: chosen.has(String(buildingID)),
        })),
    })),
  };
}

export const tickedRows = ({ children }: NotificationGroup): readonly NotificationRow[] =>
  children.filter(({ completed }) => completed);

export const countOf = ({ datas }: NotificationCardData): number =>
  datas.reduce((count, group) => count + tickedRows(group).length, 0);

/** The card with one row of a group ticked or not, or all of them. */
export function ticked(
  card: NotificationCardData,
  group: NotificationGroup,
  completed: boolean,
  row?: NotificationRow,
): NotificationCardData {
  const children = group.children.map((each) => (!row || each === row ? { ...each, completed } : each));
  return { ...card, datas: card.datas.map((each) => (each === group ? { ...group, children } : each)) };
}

export function updateOf(
  tradeCodes: readonly string[],
  buildings: NotificationCardData,
): WorkOrderNotificationConfigUpdate {
  return {
    tradeCodes,
    pmsBuildings: buildings.datas.flatMap((site) =>
      tickedRows(site).map(({ value }) => ({ siteCode: site.key!, buildingID: value })),
    ),
  };
}
