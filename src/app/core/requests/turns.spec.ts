import { NEVER, Observable, Subject } from 'rxjs';
import { Turns } from './turns';

describe('Turns', () => {
  let turns: Turns;
  let begun: string[];

  beforeEach(() => {
    turns = new Turns(2);
    begun = [];
  });

  /** Ends with `end`. */
  const take = (name: string, end: Observable<never> = NEVER, rank?: () => number) => {
    const stream = new Observable<never>((listener) => {
      begun.push(name);
      return end.subscribe(listener);
    });
    return turns.take(stream, rank).subscribe({ error: () => undefined });
  };

  it.each([
    ['ends', (end: Subject<never>) => end.complete()],
    ['fails', (end: Subject<never>) => end.error(new Error('Refused'))],
  ])('lets the next one begin when one %s', (_, finish) => {
    const end = new Subject<never>();
    take('first', end);
    take('second');
    take('third');
    take('fourth');
    expect(begun).toEqual(['first', 'second']);
    finish(end);
    expect(begun).toEqual(['first', 'second', 'third']);
  });

  it('asks who comes first when a place is free, and forgets who has left the line', () => {
    const first = take('first');
    const second = take('second');
    let rank = 2;
    take('last');
    take('late', NEVER, () => rank);
    take('gone', NEVER, () => -2).unsubscribe();
    rank = -1;
    first.unsubscribe();
    second.unsubscribe();
    expect(begun).toEqual(['first', 'second', 'late', 'last']);
  });

  it('lets nobody begin while something else goes first, and then as many as there are places', () => {
    const file = new Subject<never>();
    const shown = turns.goFirst(file).subscribe();
    const other = turns.goFirst(NEVER).subscribe();
    for (const name of ['first', 'second', 'third']) take(name);
    file.complete();
    expect([shown.closed, begun]).toEqual([true, []]);
    other.unsubscribe();
    expect(begun).toEqual(['first', 'second']);
  });
});
