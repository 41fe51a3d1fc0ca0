/**
 * The keys of the key-value database that the core and the features share, each written here alone. Records stand under
 * them on every phone, so their texts never change. How long a record stays is told by its key: see `isExpiringKey`.
 */

/** The changes to work orders that wait to be sent. */
export const UNSENT_CHANGES = 'workorder:unsyncContent';

/** Who the user is as staff. */
export const STAFF_ME = 'workorder:staffme';

/** The filters that the user finds again in the list of work orders. */
export const RETAINED_FILTERS = 'workOrder:retain:workOrder:chips';

/** So begin the keys of a view of that list: its cards, and what they were asked for by. */
export const OrderView = {
  list: 'workorder:list:',
  chips: 'workorder:chips:',
  search: 'workorder:search:',
  chipParams: 'workorder:chipParams:',
} as const;

/** So begin the keys of the orders that were opened; their ids follow. */
export const ORDER_COPY = 'workorder:detail:';

/** So begin the keys of all that the schedule has shown. */
export const SCHEDULE = 'schedule:';

/** So begin the keys of all that patrols need and leave. `PatrolStore` has their names. */
export const PATROL = 'ePatrol:';

/** The page to which the home page of a shared device leads. */
export const KIOSK_PAGE = `${PATROL}kioskModeUrl`;

/** For those of them that are known outside `PatrolStore`, too. */
export const patrolKey = (
  name: 'acl-building' | 'checkPatrolMaster' | 'onPatrol' | 'route' | 'routeScheduleList',
): string => PATROL + name;
