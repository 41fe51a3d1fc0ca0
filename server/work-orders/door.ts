import { ApiError } from '../api-error.ts';
import type { Control } from '../control-client.ts';
import type { AddPaths } from '../family.ts';
import type { WorkOrderRecord } from './work-orders.ts';

export const door: AddPaths = (server, backEnd) => {
  server.post<{ Params: { id: string }; Body: Partial<WorkOrderRecord> }>(
    '/work-orders/:id',
    ({ params, body }) => {
      const order = backEnd.records.workOrders.find(({ workOrderId }) => workOrderId === Number(params.id));
      if (!order) throw new ApiError(404, '40400', `No work order ${params.id}`);
      return Object.assign(order, { changed: backEnd.clock.now() }, body);
    },
  );
};

/** The office changes a work order, so that the app finds it among the changes since its last load. */
export function changeWorkOrder(
  control: Control,
  workOrderId: number,
  fields: Partial<WorkOrderRecord>,
): Promise<WorkOrderRecord> {
  return control.send('POST', `control/work-orders/${workOrderId}`, fields);
}
