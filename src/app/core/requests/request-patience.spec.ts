import { HttpEventType } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../session/session.testing';
import { answerOf } from './answer-of';
import { Api, type ApiOptions } from './api';
import { isUnanswered } from './api-error';
import { longestWait } from './unanswered-after';

describe('A request without an answer', () => {
  const lines = Array.from({ length: 10_000 }, (_, id) => ({ id, reason: 'Not counted' }));
  const photo = new FormData();
  photo.append('file', new Blob([new Uint8Array(600_000)]), '1.jpg');

  let core: ReturnType<typeof setUpCore>;
  let api: Api;

  beforeEach(() => {
    core = setUpCore();
    api = TestBed.inject(Api);
    vi.useFakeTimers();
  });

  afterEach(() => void vi.useRealTimers());

  const post = (body?: unknown, options?: ApiOptions) => () => api.post('orders', body, {}, options);

  it.each([
    ['is read', () => api.get('orders'), 30, false],
    ['is read with a body', post({ page: 0 }, { reads: true }), 30, false],
    ['changes something', post({ id: 1 }), 60, false],
    ['sends a photo', post(photo), 120, true],
    ['sends 10,000 lines', post(lines), 60 + JSON.stringify(lines).length / 10_000, true],
    ['is sent by a queue', post({ id: 1 }, { patience: longestWait.change }), 300, false],
    ['is a photo of a queue', post(photo, { patience: longestWait.photo }), 1200, true],
  ])('that %s fails as without a network, in its time', async (_, ask, seconds, isLong) => {
    const end = vi.fn();
    answerOf(ask()).catch(end);
    const { request } = core.server.expectOne(() => true);
    await vi.advanceTimersByTimeAsync(seconds * 1000 - 100);
    expect(end).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(200);
    expect(isUnanswered(end.mock.lastCall?.[0])).toBe(true);
    expect([request.reportDownloadProgress, request.reportUploadProgress]).toEqual([true, isLong]);
  });

  it.each([
    ['something arrives', HttpEventType.DownloadProgress as const, () => api.get('orders')],
    ['its lines go out', HttpEventType.UploadProgress as const, post(lines)],
    ['its photo goes out', HttpEventType.UploadProgress as const, post(photo)],
  ])('is awaited for as long as %s', async (_, type, ask) => {
    const answer = answerOf(ask());
    const request = core.server.expectOne(() => true);
    for (let loaded = 1; loaded < 30; loaded++) {
      await vi.advanceTimersByTimeAsync(20_000);
      request.event({ type, loaded });
    }
    request.flush(['late']);
    expect(await answer).toEqual(['late']);
  });

  it('is awaited anew when the phone has kept the app asleep', async () => {
    const answer = answerOf(api.get('orders'));
    const request = core.server.expectOne(() => true);
    vi.setSystemTime(Date.now() + 600_000);
    await vi.advanceTimersByTimeAsync(31_000);
    request.flush(['kept']);
    expect(await answer).toEqual(['kept']);
  });
});
