import { EMPTY, NEVER, type Observable, of, throwError } from 'rxjs';
import { answerOf } from './answer-of';
import { NoAnswer } from './api-error';
import { SentOnce } from './sent-once';

const lost = throwError(() => new NoAnswer('lost'));
const refused = throwError(() => ({ code: '40001', status: 400 }));

describe('something new that is sent again', () => {
  it.each<[string, Observable<string>, string, string, unknown, string[]]>([
    ['is only looked for when it has arrived', lost, 'a', 'a', { answer: 'a', isOutdated: false }, ['a']],
    ['is known to lack a correction', lost, 'a', 'b', { answer: 'a', isOutdated: true }, ['a']],
    ['goes out when it has not arrived', lost, '', 'b', { answer: 'b', isOutdated: false }, ['a', 'b']],
    ['is looked for when nobody waited', NEVER, 'a', 'a', { answer: 'a', isOutdated: false }, ['a']],
    ['goes out after a refusal', refused, 'a', 'b', { answer: 'b', isOutdated: false }, ['a', 'b']],
  ])('%s', async (_, first, held, next, end, sent) => {
    const created: string[] = [];
    const sender = new SentOnce<string, string>(
      (text) => {
        created.push(text);
        return created.length > 1 ? of(text) : first;
      },
      (text) => of(held === text ? text : undefined),
    );
    sender
      .send('a')
      .subscribe({ error: () => undefined })
      .unsubscribe();
    expect(await answerOf(sender.send(next))).toEqual(end);
    expect(created).toEqual(sent);
  });

  it('goes out beside the first one when the user wants that', async () => {
    const create = vi.fn((text: string) => (text === 'a' ? lost : of(text)));
    const sender = new SentOnce<string, string>(create, (first) => of(first));
    await answerOf(sender.send('a')).catch(() => undefined);
    expect(await answerOf(sender.send('b'))).toEqual({ answer: 'a', isOutdated: true });
    sender.forget();
    expect(await answerOf(sender.send('b'))).toEqual({ answer: 'b', isOutdated: false });
    expect(await answerOf(new SentOnce(() => EMPTY, of).send('c'), 'settled')).toBe('settled');
  });
});
