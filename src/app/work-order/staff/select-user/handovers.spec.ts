import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { answerOf } from '../../../core/requests/answer-of';
import { NoAnswer } from '../../../core/requests/api-error';
import { setUpCore } from '../../../core/session/session.testing';
import type { WorkOrderLogItem } from '../../order/work-order';
import { WorkOrderService } from '../../work-order.service';
import { type Handover, Handovers } from './handovers';

const handover = (followUpByUserId: string, remarks: string, minute = 0) =>
  ({
    assignedDate: `2027-01-04T01:0${minute}:42.000Z`,
    followUpByUserId,
    remark: { remarks },
  }) as Handover;

describe('an order passed on whose answer was lost', () => {
  const logged = (userId: string, message?: string) =>
    ({ actionType: 'PASSED', userId, message, logDateTime: '2027-01-04T01:00:00.000Z' }) as WorkOrderLogItem;

  it.each<[string, Handover, WorkOrderLogItem[], number]>([
    ['is not passed on again when it had arrived', handover('Ben', 'Key', 3), [logged('Ben', 'Key')], 1],
    ['goes out again when it had not', handover('Ben', 'Key', 3), [logged('Ben'), logged('Amy', 'Key')], 2],
    [
      'goes out again when the order has come back since',
      handover('Ben', 'Key', 3),
      [logged('Ben', 'Key'), logged('Amy')],
      2,
    ],
    ['goes out with its corrected note', handover('Ben', 'Key 7', 3), [logged('Ben', 'Key')], 2],
    ['goes to somebody else when that is wanted', handover('Amy', 'Key', 3), [logged('Ben', 'Key')], 2],
  ])('%s', async (_, next, log, times) => {
    const pass = vi.fn(() => of<unknown>(null));
    pass.mockReturnValueOnce(throwError(() => new NoAnswer('lost')));
    const workOrders = { passWorkOrderTo: pass, getWorkOrderLogList: () => of(log) };
    setUpCore([{ provide: WorkOrderService, useValue: workOrders }]);
    const handovers = TestBed.inject(Handovers);
    await answerOf(handovers.send('passTo', 7, handover('Ben', 'Key'))).catch(() => undefined);
    await answerOf(handovers.send('passTo', 7, next));
    expect(pass).toHaveBeenCalledTimes(times);
    expect(handovers.isUnderWay(7)).toBe(false);
  });
});
