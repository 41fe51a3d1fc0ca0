import { targetOf } from './notification-types';

const orders = '/admin/workOrderTabs/workorder/home';
const known = { id: 7, isNotificationEnter: true };

it.each([
  ['MEMO_CIRCULAR_ACK_REMINDER', { path: '/admin/circularMemo', queryParams: known }],
  ['NEW_ASSIGNED_WORK_ORDER', { path: orders, queryParams: known }],
  ['UNASSIGNED_WORK_ORDER', { path: orders, queryParams: { ...known, selectMenu: 'Unassigned' } }],
  [
    'WORK_ORDER_IN_PROGRESS',
    { path: orders, queryParams: { ...known, selectMenu: 'Progress', myWorkOrder: 'MyWorkOrder' } },
  ],
  ['DEFECT_OUTSTANDING', { path: '/admin/notifications/outstanding', queryParams: { siteCode: 'HVC' } }],
  ['PATROL_TIMEOUT', undefined],
  ['constructor', undefined],
])('a notification of type %s', (type, page) =>
  expect(targetOf({ type, targetId: 7, queryParam: { siteCode: 'HVC' } })).toEqual(page),
);
