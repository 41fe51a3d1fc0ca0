/*
 * Hands out slide puzzles and turns a solved one into a proof for a single report. A puzzle stays
 * in the records until a wrong answer or the spending of its proof removes it: the token finds it
 * while it is being solved, its verification afterwards.
 */
import { randomBytes } from 'node:crypto';
import type { BackEnd } from '../back-end.ts';
import type { Family } from '../family.ts';
import { isSolvedBy, makePuzzle, type Puzzle, shown } from './puzzle.ts';

export const captcha: Family<{ puzzles: Puzzle[] }> = {
  records: () => ({ puzzles: [] }),

  paths(api, backEnd) {
    api.post('/captcha/get', () => {
      const puzzle = makePuzzle();
      backEnd.records.puzzles.push(puzzle);
      return shown(puzzle);
    });

    // Each puzzle can be tried once; a miss answers without a verification.
    api.post<{ Body: { token?: string; left?: number } }>('/captcha/check', ({ body }) => {
      const puzzle = backEnd.records.puzzles.find(({ token }) => token === body.token);
      // A solved puzzle isn't judged again, so the verification given out for it stays the valid
      // one.
      if (!puzzle || puzzle.captchaVerification) return {};
      if (!isSolvedBy(puzzle, body.left)) {
        drop(backEnd, puzzle);
        return {};
      }
      puzzle.captchaVerification = randomBytes(24).toString('base64');
      return { captchaVerification: puzzle.captchaVerification };
    });
  },
};

/** Whether the header of a report proves a solved puzzle. It does so once. */
export function takeSolution(backEnd: BackEnd, header: unknown): boolean {
  const verification = typeof header === 'string' && decodeURIComponent(header);
  // An unsolved puzzle has no verification and fails the first test, so a header that is no string
  // matches nothing.
  const puzzle = backEnd.records.puzzles.find(
    ({ captchaVerification }) => captchaVerification && captchaVerification === verification,
  );
  if (puzzle) drop(backEnd, puzzle);
  return !!puzzle;
}

function drop({ records }: BackEnd, puzzle: Puzzle): void {
  records.puzzles = records.puzzles.filter((each) => each !== puzzle);
}
