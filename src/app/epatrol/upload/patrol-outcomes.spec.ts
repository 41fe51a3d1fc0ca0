import type { PatroledStatus } from '../patrol-data';
import { patrol } from './patrol-lists.testing';
import { patrolOutcomes, type SentPatrols } from './patrol-outcomes';

const text = ({ uniqueIdentifier, id, isSuccessful, inUploadNum, allUploadNum }: PatroledStatus) =>
  `${uniqueIdentifier}${id} ${isSuccessful} ${inUploadNum ?? allUploadNum}`;
const answer = (...ids: string[]) => ids.map((uniqueIdentifier) => ({ uniqueIdentifier, id: 7 }));

function outcomes(sent: Partial<SentPatrols>, entries: PatroledStatus[] = []): string[] {
  const patrols = sent.patrols ?? [];
  const usual = {
    patrols,
    answers: [],
    stored: patrols,
    mode: 'completed',
    isLost: false,
    isCut: false,
  } as const;
  return patrolOutcomes(entries, { ...usual, ...sent }).map(text);
}

describe('patrolOutcomes', () => {
  it.each<[string, Partial<SentPatrols>, string[]]>([
    [
      'an ended patrol is done with its last check-in',
      { patrols: [patrol('p', 'C', 'a')], answers: answer('p', 'a') },
      ['a7 true 0', 'p7 true 0'],
    ],
    [
      'what the answer leaves out has failed, and its patrol with it',
      { patrols: [patrol('p', 'C', 'a', 'b')], answers: answer('p', 'a') },
      ['a7 true 0', 'b false 1', 'p7 false 1'],
    ],
    ['without an answer all has failed', { patrols: [patrol('p', 'C', 'a')] }, ['a false 1', 'p false 1']],
    [
      'a running patrol will be sent again',
      { patrols: [patrol('p', 'IP', 'a')], answers: answer('p', 'a'), mode: 'inProgress' },
      ['a7 true 0', 'p7 false 0'],
    ],
    [
      'a check-in that was given up keeps its ended patrol',
      {
        patrols: [patrol('p', 'C', 'a')],
        stored: [patrol('p', 'C', 'a', 'given up')],
        answers: answer('p', 'a'),
      },
      ['a7 true 0', 'p7 false 1'],
    ],
    [
      'a signal that went over the photos gives nothing up',
      { patrols: [patrol('p', 'C', 'a', 'b')], answers: answer('p', 'a'), isCut: true },
      ['a7 true 0', 'b false undefined', 'p7 false undefined'],
    ],
    [
      'a run that has lost its engine notes successes only',
      { patrols: [patrol('p', 'C', 'a', 'b')], answers: answer('p', 'a'), isLost: true },
      ['a7 true 0'],
    ],
  ])('%s', (_what, sent, entries) => expect(outcomes(sent)).toEqual(entries));

  it('counts on from what an item has, and keeps its id', () => {
    const entries = [{ uniqueIdentifier: 'p', id: 3, isSuccessful: false, allUploadNum: 4 }];
    expect(outcomes({ patrols: [patrol('p', 'C')] }, entries)).toEqual(['p3 false 5']);
    expect(outcomes({ patrols: [patrol('p', 'C')], answers: answer('p') }, entries)).toEqual(['p3 true 0']);
  });
});
