import type { OnPatrol, PatroledRoute, PatrolLocationVo, PatrolPhoto, PatrolRecord } from '../patrol-data';
import { ended, finalStatus, withRecords, withUploadStates } from './upload-record';

const patrol = { startedTime: '05-03-2027 23:59:00', checkPointType: 'NFC' } as OnPatrol;
const route = {
  patrolUniqueIdentifier: 'patrol',
  patrolRecords: [] as readonly PatrolRecord[],
} as PatroledRoute;
const NOW = '06-03-2027 01:00:00';

const stop = (id: string, fields: Partial<PatrolLocationVo> = {}) =>
  ({
    patrolRecordUniqueIdentifier: id,
    patrolLocationId: 1,
    isPlanLocation: true,
    ...fields,
  }) as PatrolLocationVo;

const checkedIn = (id: string, reportDate: string, fields: Partial<PatrolLocationVo> = {}) =>
  stop(id, { status: 'C', reportDate, ...fields });

const record = (
  stops: readonly PatrolLocationVo[],
  { from = route, photos = new Map<string, PatrolPhoto>(), nowIndex = stops.length } = {},
) => withRecords(from, patrol, { stops, nowIndex }, photos, NOW);

describe('the upload record', () => {
  it('takes every result since the last record, in the order of the list', () => {
    const stops = [
      stop('a', { status: 'AB', errorStatus: true }),
      checkedIn('b', '06-03-2027 00:01:30'),
      stop('c'),
      checkedIn('d', '06-03-2027 00:02:00', { isPlanLocation: undefined, status: 'W', errorStatus: true }),
      stop('e'),
    ];
    const first = record(stops, { nowIndex: 2 });
    const second = record(stops, { from: first, nowIndex: 4 });
    expect(record(stops, { from: second, nowIndex: 4 }).patrolRecords).toHaveLength(3);
    expect(
      second.patrolRecords.map((item) => [
        item.patrolRecordUniqueIdentifier,
        item.patrolSeq,
        item.actualElapsedTime,
        item.createTime,
      ]),
    ).toEqual([
      ['a', 1, undefined, NOW],
      ['b', 2, 150, '06-03-2027 00:01:30'],
      ['d', 3, 30, '06-03-2027 00:02:00'],
    ]);
    expect(second).toMatchObject({
      absentNum: 1,
      wrongSeqNum: 1,
      adhocNum: 0,
      currentPatrolLocationNum: 2,
      totalActualTime: 180,
    });
  });

  it('holds the answers, or the blank form of a checklist that nobody answered, and the photo', () => {
    const options = [{ id: 7, optionType: 'YN', description: 'Yes', checked: true }];
    const patrolCheckTasks = [
      { taskNo: 1, description: 'Lights', responseType: 'Checkboxs', patrolCheckTaskOptions: options },
    ];
    const photo = { displayName: 'guard.jpeg' } as PatrolPhoto;
    const { patrolRecords } = record(
      [
        stop('skipped', { status: 'AB', patrolCheckTasks }),
        checkedIn('answered', NOW, { patrolCheckTasks, checkNum: 1 }),
      ],
      { photos: new Map([['answered', photo]]) },
    );
    expect(patrolRecords.map(({ checkNum }) => checkNum)).toEqual([1, 1]);
    expect(patrolRecords[0].patrolCheckTasks?.[0].patrolCheckTaskOptions).toEqual([
      { optionType: 'YN', description: 'Yes' },
    ]);
    expect(patrolRecords[1]).toMatchObject({ patrolCheckTasks, attachmentList: [photo] });
  });

  it('takes over what the server has said', () => {
    const sent = withUploadStates(record([checkedIn('a', NOW), checkedIn('b', NOW)]), [
      { uniqueIdentifier: 'patrol', id: 5, isSuccessful: false, inUploadNum: 0 },
      { uniqueIdentifier: 'b', id: 6, isSuccessful: true, inUploadNum: 0 },
    ]);
    expect([sent, ...sent.patrolRecords].map(({ id, isSuccessful }) => [id, isSuccessful])).toEqual([
      [5, false],
      [undefined, false],
      [6, true],
    ]);
  });

  it('ends with the reasons given since', () => {
    const stops = [checkedIn('a', NOW, { errorStatus: true })];
    const last = ended(record(stops), [{ ...stops[0], reason: 'Locked' }], 1001, NOW);
    expect(last).toMatchObject({ status: 'CE', completeStatus: 'CE', endBy: 1001, endDate: NOW });
    expect(last.patrolRecords[0].reason).toBe('Locked');
  });

  it.each<[records: string, status: string]>([
    ['C C', 'C'],
    ['AB C', 'CE'],
    ['C C ad', 'CE'],
    ['C AB', 'A'],
    ['C AB w', 'A'],
    ['C IN', 'C'],
    ['IN IN', 'A'],
    ['', 'A'],
  ])('with the results "%s" (planned in capitals) ends as %s', (results, status) => {
    const records = results.split(' ').map((result) => ({
      status: result.toUpperCase(),
      isPlanLocation: result === result.toUpperCase() || undefined,
      errorStatus: !['C', 'IN'].includes(result) || undefined,
    }));
    expect(finalStatus(records as PatrolRecord[])).toBe(status);
  });
});
