import { HttpEventType } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../session/session.testing';
import { answerOf } from './answer-of';
import { Api } from './api';
import { CONNECTIONS, RequestQueue } from './request-queue';

describe('RequestQueue', () => {
  let core: ReturnType<typeof setUpCore>;
  let api: Api;

  beforeEach(() => {
    core = setUpCore([{ provide: CONNECTIONS, useValue: 6 }]);
    api = TestBed.inject(Api);
  });

  const sent = () => core.server.match(() => true);
  const ask = (count: number, background = false) => {
    for (let index = 0; index < count; index++)
      api.get('records', {}, { background }).subscribe({ error: () => undefined });
  };

  it('keeps a connection free for what somebody waits for', () => {
    ask(8, true);
    expect(sent()).toHaveLength(5);
    ask(2);
    expect(sent()).toHaveLength(1);
  });

  it('begins to lose patience when a request is sent', async () => {
    vi.useFakeTimers();
    ask(6);
    const files = sent();
    const end = vi.fn();
    answerOf(api.get('report')).then(end, end);
    for (let loaded = 1; loaded < 4; loaded++) {
      await vi.advanceTimersByTimeAsync(20_000);
      for (const file of files) file.event({ type: HttpEventType.DownloadProgress, loaded });
    }
    files[0].flush([]);
    await vi.advanceTimersByTimeAsync(29_000);
    sent()[0].flush('report');
    vi.useRealTimers();
    await vi.waitFor(() => expect(end).toHaveBeenCalledExactlyOnceWith('report'));
  });

  it('tells whether the user waits for an answer', () => {
    const told: boolean[] = [];
    TestBed.inject(RequestQueue).isAwaited.subscribe((isAwaited) => told.push(isAwaited));
    ask(1, true);
    api.post('photos', new FormData()).subscribe();
    expect(told).toEqual([false]);
    ask(2);
    sent().forEach((request) => request.flush([]));
    expect(told).toEqual([false, true, false]);
  });
});
