import type { PatrolDefect, PatroledRoute, PatrolLists, PatrolRecord, PatrolRemark } from './patrol-data';
import { unsyncedPatrolItems } from './unsynced-patrol-items';

const record = (id: string, createTime?: string) =>
  ({ patrolRecordUniqueIdentifier: id, status: 'C', createTime }) as PatrolRecord;

const patrol = (id: string, fields: Partial<PatroledRoute> = {}) =>
  ({
    patrolUniqueIdentifier: id,
    scheduleListId: '12-05_03_2027-08:30',
    patrolStartDate: '05-03-2027 08:31:00',
    endDate: '05-03-2027 09:00:00',
    status: 'C',
    patrolRecords: [],
    ...fields,
  }) as unknown as PatroledRoute;

const remark = (uuid: string, remarks: string, trueTime = '') =>
  ({ showName: 'remark', uuid, remarks, trueTime, patrolStatus: 'C' }) as PatrolRemark;

const defect = (uuid: string, trueTime = '') =>
  ({ showName: 'defect', uuid, trueTime, completeStatus: 'IP' }) as PatrolDefect;

const caps = { running: 2, ended: 3 };

function itemsOf(lists: Partial<PatrolLists>) {
  const empty = {
    patroledRouteList: [],
    patroledStatusList: [],
    remarkList: [],
    remarkStatusList: [],
    defectList: [],
    defectStatusList: [],
    sentFiles: [],
  };
  return unsyncedPatrolItems({ ...empty, ...lists }, caps);
}

describe('unsyncedPatrolItems', () => {
  it('puts everything in the order of its time, also across the end of a month', () => {
    const items = itemsOf({
      patroledRouteList: [
        patrol('p', {
          endDate: '01-04-2027 00:10:00',
          patrolRecords: [record('late', '31-03-2027 23:50:00'), record('untimed')],
        }),
      ],
      remarkList: [remark('r', 'Locked', '2027-04-01 00:05:00')],
      defectList: [defect('d', '2027-03-31 23:55:00')],
    });
    expect(items.map(({ showName, showDate }) => showDate ?? showName)).toEqual([
      '05-03-2027 08:31:00',
      '31-03-2027 23:50:00',
      'defect',
      'remark',
      '01-04-2027 00:10:00',
    ]);
    expect(items[0].planTime).toBe('05-03-2027 08:30');
  });

  it('leaves out what the server has, but not a reason written anew', () => {
    const items = itemsOf({
      patroledRouteList: [
        patrol('sent', { patrolRecords: [record('unsent of a sent one')] }),
        patrol('running', { status: 'IP', patrolRecords: [record('sent record'), record('new record')] }),
      ],
      patroledStatusList: [
        { uniqueIdentifier: 'sent', isSuccessful: true },
        { uniqueIdentifier: 'running', isSuccessful: false },
        { uniqueIdentifier: 'sent record', isSuccessful: true },
      ],
      remarkList: [remark('same', 'Locked'), remark('edited', 'Locked until noon')],
      remarkStatusList: [
        { uuid: 'same', isSuccessful: true, lastTimeRemark: 'Locked' },
        { uuid: 'edited', isSuccessful: true, lastTimeRemark: 'Locked' },
      ],
      defectList: [defect('sent defect'), defect('failed defect')],
      defectStatusList: [
        { uuid: 'sent defect', isSuccessful: true },
        { uuid: 'failed defect', isSuccessful: false },
      ],
    });
    const ids = items.map((item) =>
      'uuid' in item
        ? item.uuid
        : 'patrolRecordUniqueIdentifier' in item && item.patrolRecordUniqueIdentifier,
    );
    expect(ids.sort()).toEqual(['edited', 'failed defect', 'new record']);
  });

  it.each<[PatroledRoute['status'], { inUploadNum?: number; allUploadNum?: number }, boolean]>([
    ['IP', { inUploadNum: 2 }, true],
    ['IP', { inUploadNum: 1, allUploadNum: 9 }, false],
    ['CE', { allUploadNum: 3 }, true],
    ['CE', { inUploadNum: 9, allUploadNum: 2 }, false],
    ['CE', {}, false],
  ])('counts a patrol %s after the attempts %o as given up: %s', (status, attempts, givenUp) => {
    const [item] = itemsOf({
      patroledRouteList: [patrol('p', { status, patrolRecords: [record('r')] })],
      patroledStatusList: [{ uniqueIdentifier: 'p', isSuccessful: false, ...attempts }],
    });
    expect(item.msg).toBe(givenUp);
  });
});
