import type { WorkOrderCard } from '../order/work-order';
import { reportColor, reportTextKey, targetStartText, withShownTime } from './card-texts';

const now = new Date(2027, 0, 14, 12).getTime();
const ago = (hours: number) => new Date(now - hours * 3_600_000).toISOString();
const translate = { instant: (key: string, { time }: { time: number }) => `${time}${key.at(-1)}` };
const card = (fields: Partial<WorkOrderCard>) => ({ ovkstatus: 'PENDING', ...fields }) as WorkOrderCard;

describe('texts of a work-order card', () => {
  it.each<[Partial<WorkOrderCard>, text: string, key: string]>([
    [{ reportTime: ago(2) }, '2H', 'WORK_ORDER.PENDING_AGO'],
    [{ reportTime: ago(2), publishDateTimeShow: '5M' }, '2H', 'WORK_ORDER.PENDING_AGO'],
    [
      { ovkstatus: 'IN_PROGRESS', reportTime: ago(90), arrivalTime: ago(50) },
      '2D',
      'WORK_ORDER.IN_PROGRESS_AGO',
    ],
    [{ reportTime: ago(170) }, '07-01-2027', 'WORK_ORDER.PENDING'],
    [{ ovkstatus: 'COMPLETED', actualCompletionTime: ago(200) }, '06-01-2027', 'WORK_ORDER.COMPLETED'],
    [{ ovkstatus: 'IN_PROGRESS', reportTime: ago(1) }, '', 'WORK_ORDER.IN_PROGRESS'],
  ])('tells the time of the status: %o', (fields, text, key) => {
    const shown = withShownTime(card(fields), translate as never, now);
    expect(shown.publishDateTimeShow).toBe(text);
    expect(reportTextKey(shown)).toBe(key);
  });

  it('turns red when nobody has taken an order for three calendar days', () => {
    const unassigned = (hours: number) =>
      reportColor(card({ ovkstatus: 'UNASSIGNED', reportTime: ago(hours) }), now);
    expect(unassigned(61)).toBe('unassigned_red');
    expect(unassigned(59)).toBe('unassigned');
    expect(reportColor(card({ reportTime: ago(99) }), now)).toBe('pending');
  });

  it('begins a target without a start with the day of its end', () => {
    const end = new Date(2027, 0, 20, 17).toISOString();
    expect(targetStartText(card({ targetCompletionTime: end, targetIncludeTime: true }))).toBe(
      '20-01-2027 00:00',
    );
    expect(targetStartText(card({}))).toBe('');
  });
});
