import type { WorkOrder } from './work-order';
import { detailOf } from './work-order-detail';

const at = (day: number, hours: number, minutes = 0, seconds = 0) =>
  new Date(2024, 4, day, hours, minutes, seconds).toISOString();
const detail = (fields: Partial<WorkOrder>) => detailOf(fields as WorkOrder);

describe('the times of a single work order', () => {
  it.each<[Partial<WorkOrder>, start: string | undefined, end: string | undefined]>([
    [{ targetStartTime: at(3, 10, 30, 45), targetIncludeTime: true }, '03-05-2024 10:30', '03-05-2024 23:59'],
    [{ targetStartTime: at(3, 10, 30, 45), targetIncludeTime: false }, '03-05-2024', '03-05-2024'],
    [{ targetCompletionTime: at(3, 17), targetIncludeTime: true }, '03-05-2024 00:00', '03-05-2024 17:00'],
    [{ targetStartTime: at(3, 9), targetCompletionTime: at(4, 9) }, '03-05-2024', '04-05-2024'],
    [{}, undefined, undefined],
  ])('shows the target %o', (fields, start, end) => {
    const { targetStartTimeDisplay, targetCompletionTimeDisplay, targetStartTime, targetCompletionTime } =
      detail(fields);
    expect([targetStartTimeDisplay, targetCompletionTimeDisplay]).toEqual([start, end]);
    expect(!!targetStartTime).toBe(!!fields.targetStartTime);
    expect(!!targetCompletionTime).toBe(!!fields.targetCompletionTime);
  });

  it('cuts times to the minute and gives each a day and an hour', () => {
    const remarks = [{ remarkId: 1, remarks: 'Done', createdDate: at(3, 11) }];
    expect(detail({ arrivalTime: at(3, 10, 30, 45), reportTime: at(3, 9, 5), remarks })).toEqual({
      arrivalTime: at(3, 10, 30),
      arrivalDateDisplay: '03-05-2024',
      arrivalTimeDisplay: '10:30',
      reportTime: '03-05-2024 09:05',
      remarks: [{ remarkId: 1, remarks: 'Done', createdDate: '03-05-2024 11:00' }],
    });
  });
});
