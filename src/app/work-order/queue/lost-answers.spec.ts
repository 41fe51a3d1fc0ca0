/*
 * Checks how a change whose answer was lost is recognised on its order. The first attempt notes
 * what the order holds, and a second one compares a later reading with that note. The queue and
 * its storage are real; just the two readings from the server are mocked, so the note makes its
 * way through the stored item as it does in the app.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { WorkOrder } from '../order/work-order';
import { WorkOrderRequests } from '../order/work-order-requests';
import { LostAnswers } from './lost-answers';
import type { UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

describe('LostAnswers', () => {
  const requests = { getWorkOrderDetail: vi.fn(), getAttachmentImage: vi.fn() };
  let answers: LostAnswers;
  let queue: UnsyncQueue;

  // The remark has the text of the queued one, and the document the bytes of the queued photo. The
  // rows with nothing new therefore pass only if what was there before is left out by its id.
  const before = {
    remarks: [{ remarkId: 1, remarks: 'Done', createdDate: '' }],
    documents: [{ documentId: 'same' }],
  };
  // Has seconds and milliseconds, while the orders below say 02:05:00.000: the two match only when
  // compared by the minute.
  const request = { actualCompletionTime: '2027-01-04T02:05:42.123Z' };
  const changes = {
    remark: { actionType: 'ADDED_REMARK', params: { remarks: 'Done' } },
    photo: { actionType: 'UPLOAD_IMAGE', params: { file: `data:image/jpeg;base64,${btoa('photo')}` } },
    completion: { actionType: 'COMPLETED', params: { request } },
    signed: { actionType: 'COMPLETED_SIGN', params: { params: { request } } },
    arrival: { actionType: 'ARRIVED', params: {} },
  };

  beforeEach(() => {
    setUpCore([{ provide: WorkOrderRequests, useValue: requests }]);
    answers = TestBed.inject(LostAnswers);
    queue = TestBed.inject(UnsyncQueue);
    // The document "other" has six bytes and the queued photo five, so the sizes alone tell them
    // apart.
    requests.getAttachmentImage.mockImplementation((id) =>
      of(new Blob([id === 'other' ? 'photos' : 'photo'])),
    );
  });

  /** Whether the second attempt finds the change on the order, which has gained something since the first one. */
  async function arrives(change: keyof typeof changes, since: Partial<WorkOrder>): Promise<boolean> {
    const { id } = await queue.append({ id: 1, workOrderId: 7, ...changes[change] } as UnsyncContentItem);
    // Reads the item from the queue each time, because the first attempt stores heldBefore there
    // and not on the object it was given.
    const attempt = async (order: Partial<WorkOrder>) => {
      requests.getWorkOrderDetail.mockReturnValue(of(order));
      const item = (await queue.read())!.find((each) => each.id === id)!;
      return answers.hasArrived(item);
    };
    // False for each kind of change: an arrival is not looked up at all, and for the others there
    // is nothing yet to compare with.
    expect(await attempt(before)).toBe(false);
    return attempt({ ...before, ...since });
  }

  const remark = (remarks: string) => ({
    remarks: [...before.remarks, { remarkId: 2, remarks, createdDate: '' }],
  });
  const photo = (documentId: string) => ({ documents: [...before.documents, { documentId }] });

  it.each<[boolean, keyof typeof changes, string, Partial<WorkOrder>]>([
    [true, 'remark', 'a new one with its text', remark('Done')],
    [false, 'remark', 'a new one with another text', remark('Done.')],
    [false, 'remark', 'nothing new', {}],
    [true, 'photo', 'a new one with its bytes', photo('new')],
    [false, 'photo', 'a new one with other bytes', photo('other')],
    [false, 'photo', 'nothing new', {}],
    [true, 'completion', 'its minute', { actualCompletionTime: '2027-01-04T02:05:00.000Z' }],
    [true, 'signed', 'its minute', { actualCompletionTime: '2027-01-04T02:05:00.000Z' }],
    [false, 'signed', 'another minute', { actualCompletionTime: '2027-01-04T02:04:00.000Z' }],
    [false, 'arrival', 'that time', { arrivalTime: '2027-01-04T02:04:00.000Z' }],
  ])('says %s of a %s when the order has gained %s', async (has, change, _, since) => {
    expect(await arrives(change, since)).toBe(has);
  });

  // The same item without heldBefore is passed twice, so the second answer can come only from the
  // map that LostAnswers keeps in memory.
  it('remembers what was there before when a full device can’t', async () => {
    vi.spyOn(TestBed.inject(CustomStorage), 'set').mockRejectedValue(new Error('Full'));
    const item = { id: 1, workOrderId: 7, ...changes.remark } as UnsyncContentItem;
    requests.getWorkOrderDetail.mockReturnValue(of(before));
    expect(await answers.hasArrived(item)).toBe(false);
    requests.getWorkOrderDetail.mockReturnValue(of(remark('Done')));
    expect(await answers.hasArrived(item)).toBe(true);
  });

  it.each([
    ['10002', false],
    ['10005', false],
    ['50004', true],
    ['0', true],
  ])('a reading that fails with %s fails the attempt: %s', async (code, fails) => {
    requests.getWorkOrderDetail.mockReturnValue(throwError(() => ({ code })));
    // Turns a rejection into a value, so that one expectation covers both the codes that mean "not
    // arrived" and those that are thrown on.
    const end = answers.hasArrived(changes.remark as UnsyncContentItem).catch((error: unknown) => error);
    expect(await end).toEqual(fails ? { code } : false);
  });
});
