import type { PatrolLocationVo } from '../patrol-data';
import {
  checkIn,
  checkInAdHoc,
  type CheckInList,
  endStops,
  initNowIndex,
  isWrongSequence,
  stopAt,
} from './check-in';

const TIME = '05-03-2027 08:31:07';

/** A route whose checkpoints bear the letters as ids; those in lower case are out of use. */
function route(letters: string): CheckInList {
  const first = letters.search(/[A-Z]/);
  const stops = [...letters].map((letter, at) => {
    const inactive = letter === letter.toLowerCase();
    return {
      patrolSeq: at + 1,
      patrolLocationId: idOf(letter),
      patrolRecordUniqueIdentifier: `planned ${at}`,
      location: letter,
      isPlanLocation: true,
      ...(inactive && { active: false, patrolStatus: 'INACTIVE' }),
      ...(at === first && { patrolStatus: 'START' }),
    } as PatrolLocationVo;
  });
  return { stops, nowIndex: initNowIndex(stops) };
}

const idOf = (letter: string) => letter.toUpperCase().charCodeAt(0);

function walk(list: CheckInList, letters: string) {
  return [...letters].reduce((list, letter) => {
    const stop = stopAt(list, idOf(letter));
    const place = { patrolLocationId: idOf(letter), location: letter, buildingCode: '' };
    return stop < 0 ? checkInAdHoc(list, place, TIME) : checkIn(list, stop, TIME);
  }, list);
}

/** Each stop as its letter and the status that the page shows, the expected one in brackets. */
const shown = ({ stops, nowIndex }: CheckInList) =>
  stops
    .map(({ location, patrolStatus, status }, at) => {
      const text = `${location}:${patrolStatus ?? ''}${status === 'IN' ? '-IN' : ''}`;
      return at === nowIndex ? `[${text}]` : text;
    })
    .join(' ');

describe('a check-in', () => {
  it.each<[name: string, route: string, walked: string, list: string]>([
    ['in the right order', 'ABC', 'A', 'A:COMPL [B:NEXT] C:'],
    ['that passes stops over', 'ABC', 'B', 'A:ABSENT B:COMPL [C:NEXT]'],
    ['at an absent stop', 'ABC', 'BA', 'A:ABSENT B:COMPL A:WSEQ [C:NEXT]'],
    ['at a completed stop, twice', 'AB', 'AAA', 'A:COMPL A:WSEQ A:WSEQ [B:NEXT]'],
    ['off the route, at its start', 'AB', 'Z', 'Z:ADHOC [A:NEXT] B:'],
    ['off the route, twice', 'AB', 'AZZ', 'A:COMPL Z:ADHOC Z:ADHOC [B:NEXT]'],
    ['that passes an inactive stop', 'AxB', 'AB', 'A:COMPL x:INACTIVE-IN B:COMPL'],
    ['at an inactive stop that was passed', 'AxB', 'AX', 'A:COMPL x:COMPL [B:NEXT]'],
    [
      'at an inactive stop with a result behind it',
      'AxBC',
      'ABX',
      'A:COMPL x:INACTIVE-IN B:COMPL x:WSEQ [C:NEXT]',
    ],
    ['at an inactive stop ahead', 'AxyB', 'Y', 'A:ABSENT x:INACTIVE-IN y:COMPL [B:NEXT]'],
    ['at the second visit, when that is expected', 'ABAC', 'ABA', 'A:COMPL B:COMPL A:COMPL [C:NEXT]'],
    ['at the first visit again, before the second', 'ABAC', 'AA', 'A:COMPL A:WSEQ [B:NEXT] A: C:'],
  ])('%s', (_, letters, walked, list) => {
    const result = walk(route(letters), walked);
    expect(shown(result)).toBe(list);
    expect(result.stops.map(({ patrolSeq }) => patrolSeq)).toEqual(result.stops.map((_, at) => at + 1));
  });

  it('leaves the planned stop as it is and gives its copy a record of its own', () => {
    const stops = route('AB').stops.map((stop) => ({ ...stop, attachmentList: [], reason: 'Locked' }));
    const before = checkIn({ stops, nowIndex: 0 }, 1, TIME);
    const { stops: after, recordId } = checkIn(before, 0, '05-03-2027 08:40:00', [
      { description: 'Lights', responseType: 'Text Input', checkResult: 'on' },
    ]);
    expect(after[0]).toEqual(before.stops[0]);
    const copy = after.find((stop) => stop.patrolRecordUniqueIdentifier === recordId)!;
    expect(copy).toMatchObject({
      status: 'W',
      errorStatus: true,
      reason: '',
      checkTime: '08:40:00',
      checkNum: 1,
    });
    expect(copy).not.toHaveProperty('isPlanLocation');
    expect(copy).not.toHaveProperty('attachmentList');
  });

  it.each([
    ['AB', 'A', false],
    ['AB', 'AB', true],
    ['AB', 'ABA', true],
    ['Ax', 'A', true],
    ['AxB', 'ABX', true],
  ])('on the route %s, after %s, leaves nothing to go to: %s', (letters, walked, isOver) => {
    expect(walk(route(letters), walked)).toMatchObject({ isOver });
  });

  it('asks for a copy only of what the guard is past', () => {
    const list = walk(route('AxBC'), 'A');
    expect(list.stops.map((_, at) => isWrongSequence(list, at))).toEqual([true, false, false, false]);
  });
});

it('the end makes absent what nobody came to', () => {
  const { stops } = endStops(walk(route('AxBC'), 'A').stops);
  expect(stops.map(({ status }) => status)).toEqual(['C', 'IN', 'AB', 'AB']);
});
