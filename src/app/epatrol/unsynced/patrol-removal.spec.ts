import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { PatroledRoute } from '../patrol-data';
import { PatrolUploadService } from '../upload/patrol-upload.service';
import { PatrolRemoval, type RemovableItem, withoutCheckIn } from './patrol-removal';

const patrol = (id: string, status: string, ...records: string[]) =>
  ({
    patrolUniqueIdentifier: id,
    status,
    patrolRecords: records.map((patrolRecordUniqueIdentifier) => ({ patrolRecordUniqueIdentifier })),
  }) as unknown as PatroledRoute;

describe('withoutCheckIn', () => {
  const left = (patrols: readonly PatroledRoute[], isOnPatrol: boolean) =>
    withoutCheckIn(patrols, 'x', isOnPatrol).map(
      ({ patrolUniqueIdentifier, patrolRecords }) => `${patrolUniqueIdentifier}:${patrolRecords.length}`,
    );

  it('takes an ended patrol along with its last check-in, and no other patrol', () => {
    const patrols = [
      patrol('bare', 'C'),
      patrol('own', 'CE', 'x'),
      patrol('bare too', 'A'),
      patrol('on', 'IP'),
    ];
    expect(left(patrols, true)).toEqual(['bare:0', 'bare too:0', 'on:0']);
  });

  it.each<[string, string[], boolean, string[]]>([
    ['CE', ['x', 'y'], false, ['own:1']],
    ['IP', ['x'], true, ['own:0']],
    // Left behind by a patrol that never came to its end
    ['IP', ['x'], false, []],
  ])('of a patrol %s with the check-ins %o, on patrol %s, leaves %o', (status, records, isOnPatrol, rest) =>
    expect(left([patrol('own', status, ...records)], isOnPatrol)).toEqual(rest),
  );
});

describe('PatrolRemoval', () => {
  it('leaves the lists alone while the upload engine is at work', async () => {
    setUpCore();
    const change = vi.spyOn(TestBed.inject(CustomStorage), 'change');
    vi.spyOn(TestBed.inject(PatrolUploadService), 'isBusy', 'get').mockReturnValueOnce(true);
    const removal = TestBed.inject(PatrolRemoval);
    const defect = { showName: 'defect', uuid: 'd' } as RemovableItem;

    expect(await removal.remove(defect)).toBe(false);
    expect(change).not.toHaveBeenCalled();
    expect(await removal.remove(defect)).toBe(true);
    expect(change).toHaveBeenCalledTimes(2);
  });
});
