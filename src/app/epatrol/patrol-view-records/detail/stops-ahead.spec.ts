import type { PatrolCheckIn, PatrolPlan } from '../patrol-history';
import { stopsAhead } from './stops-ahead';

/** Locations by their letters; small ones are out of use. */
const route = (letters: string) =>
  [...letters].map((letter): PatrolPlan => {
    const status = letter === letter.toLowerCase() ? 'I' : 'A';
    return {
      planLocationId: letter.toUpperCase().charCodeAt(0),
      locationName: letter,
      buildCode: 'T1',
      status,
    };
  });

/** As "A:C B:AB". */
const walked = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((checkIn) => {
      const [letter, status] = checkIn.split(':');
      return { status, patrolLocationId: letter.charCodeAt(0) } as PatrolCheckIn;
    });

describe('the stops ahead of a running patrol', () => {
  it.each([
    ['after a check-in', 'AbCD', 'A:C', 'b >C D'],
    ['before the first one', 'aBC', '', '>B C'],
    ['where none is in use', 'ab', '', 'a b'],
    ['at the end', 'ABC', 'A:C B:AB C:C', ''],
    ['on the way out of a round', 'ABCA', 'A:C', '>B C A'],
    ['on the way back', 'ABACA', 'A:C B:AB A:C', '>C A'],
    ['with unplanned check-ins between', 'ABCA', 'A:C D:AD B:C A:W', '>C A'],
    ['with a stop out of use before an unplanned one', 'AbCD', 'A:C B:IN D:AD', '>C D'],
    ['when the route has changed since', 'ABC', 'D:C', '>B C'],
  ])('%s', (_, stops, checkIns, expected) => {
    const ahead = stopsAhead(walked(checkIns), route(stops));
    expect(ahead.map(({ plan, isNext }) => (isNext ? '>' : '') + plan.locationName).join(' ')).toBe(expected);
  });
});
