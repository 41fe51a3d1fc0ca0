import { type Observable, switchMap } from 'rxjs';
import type { UnsyncContentItem } from './unsync-content-item';

/** Undefined when nothing was ever queued on this device. */
export type Queue = readonly UnsyncContentItem[] | undefined;

/** An answer with the queue as it was when the answer came: what waits there, the server didn't know. */
export function withQueue<T>(
  request: Observable<T>,
  workOrders: { getUnsyncContent(): Promise<Queue> },
): Observable<{ readonly answer: T; readonly queue: Queue }> {
  return request.pipe(switchMap(async (answer) => ({ answer, queue: await workOrders.getUnsyncContent() })));
}
