import type { CommunicationDocumentSummary } from './communication.service';
import { documentSection } from './document-section';
import { myWorkOrders, orderTitle, orderTypeShown, workOrderCountSections } from './work-order-section';

const document = (id: number, day: number) => ({
  id,
  publishDateTime: `2027-01-0${day}T09:00:00+08:00`,
  ackDeadline: `2027-02-0${day}T09:00:00+08:00`,
});
const summary = (
  documentType: CommunicationDocumentSummary['documentType'],
  unreadCount: number,
  ...documents: ReturnType<typeof document>[]
) => ({
  documentType,
  unreadCount,
  requireAckCount: 1,
  latestPublishedDocuments: documents,
  ackRequiredDocuments: documents,
});

it('sums circulars and memos up: the three newest, and all that must be acknowledged by their deadline', () => {
  const summaries = [
    summary('circular', 2, document(1, 5), document(2, 1)),
    summary('instruction', 7, document(3, 9)),
    summary('memo', 3, document(4, 6), document(5, 2)),
  ];
  const section = documentSection(summaries, ['circular', 'memo']);
  expect(section).toMatchObject({ unreadCount: 5, requireAckCount: 2 });
  expect(section.latestPublishedDocuments.map(({ id }) => id)).toEqual([4, 1, 5]);
  expect(section.ackRequiredDocuments.map(({ id }) => id)).toEqual([2, 5, 1, 4]);
});

describe('work orders of everybody', () => {
  const count = (status: string, number: number) => ({ status, count: number });
  const counts = [
    { trade: 'H', workOrders: [count('UNASSIGNED', 2), count('PENDING', 3), count('COMPLETED', 50)] },
    { trade: 'X', workOrders: [count('IN_PROGRESS', 4), count('PENDING', 1)] },
  ];

  it.each([
    ['manager', [{ tradeCode: 'any', itemCount: [2, 4, 4] }]],
    [
      'supervisor',
      [
        { tradeCode: 'H', itemCount: [2, 3, 0] },
        { tradeCode: 'X', itemCount: [0, 1, 4] },
      ],
    ],
    ['', []],
  ] as const)('for a "%s"', (role, sections) =>
    expect(workOrderCountSections(counts, role)).toEqual(sections),
  );
});

it('tells the own work orders by their tenant, else by what is wrong', () => {
  const order = (workOrderId: number, orderType: string, tenantName?: string) => ({
    workOrderId,
    orderType,
    tenantName,
    description: 'No light',
  });
  const { inProgressWorkOrders, pending } = myWorkOrders({
    pending: 2,
    workOrders: [
      { status: 'IN_PROGRESS', workOrders: [order(1, 'A', 'Harbour Trading'), order(2, 'CM', 'Non-tenant')] },
    ],
    scheduledWorkOrders: [],
    hazardDefectRelatedWorkOrders: [],
  });
  expect(pending).toBe(2);
  expect(inProgressWorkOrders.map((each) => [orderTypeShown(each), orderTitle(each)])).toEqual([
    ['FMA', 'Harbour Trading'],
    ['CM', 'No light'],
  ]);
});
