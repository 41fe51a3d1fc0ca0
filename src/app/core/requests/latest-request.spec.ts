import { EMPTY, Subject } from 'rxjs';
import { LatestRequest } from './latest-request';

it('answers the latest question only, and keeps its failure until the next one', () => {
  const latest = new LatestRequest();
  const [first, second, third] = [new Subject(), new Subject(), new Subject()];
  const told = vi.fn();
  const refused = { code: '20003' };
  const ask = (request: Subject<unknown>) => latest.ask(request).subscribe({ next: told, error: told });

  ask(first);
  ask(second);
  first.error({ code: '0' });
  expect([latest.busy(), latest.failure()]).toEqual([true, undefined]);
  second.error(refused);
  expect([latest.busy(), latest.failure()]).toEqual([false, refused]);
  ask(third);
  expect([latest.busy(), latest.failure()]).toEqual([true, undefined]);
  third.next('answer');
  expect(told.mock.calls).toEqual([[refused], ['answer']]);
});

it('has failed when the failure was settled elsewhere, but not when nobody waits any longer', () => {
  const latest = new LatestRequest();
  latest.ask(new Subject()).subscribe();
  latest.drop();
  expect(latest.failure()).toBeUndefined();
  latest.ask(EMPTY).subscribe();
  expect(latest.failure()).toMatchObject({ code: '0' });
});
