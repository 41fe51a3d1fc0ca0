import { defect, patrol, reason, running, storedLists, taken } from './patrol-lists.testing';
import { selectDefects, selectPatrols, selectReasons, type UploadRules } from './selection';

const rules = (mode: UploadRules['mode'], isEnd = false): UploadRules => ({ mode, isEnd, cap: 20 });
const failed = (uniqueIdentifier: string, tries: object) => ({
  uniqueIdentifier,
  isSuccessful: false,
  ...tries,
});

const midway = storedLists({
  patroledRouteList: [patrol('old', 'C', 'o1', 'o2'), patrol('now', 'IP', 'n1', 'n2')],
  patroledStatusList: [taken('o1'), failed('now', { id: 7 }), taken('n1')],
  onPatrolList: running('now'),
});
const ended = { ...midway, patroledRouteList: [midway.patroledRouteList[0], patrol('now', 'CE', 'n1')] };
const unbegun = storedLists({ patroledRouteList: [patrol('now', 'IP')] });

describe('the patrols of a run', () => {
  it.each<[string, typeof midway, UploadRules, string[]]>([
    ['the running one with what is new', midway, rules('inProgress'), ['now:n2']],
    ['the ended ones', midway, rules('completed'), ['old:o2']],
    ['all by hand', midway, rules('retry'), ['old:o2', 'now:n2']],
    ['none without news', ended, rules('inProgress'), []],
    ['one at its end even without news', ended, rules('inProgress', true), ['now:']],
    ['one that has just ended', ended, rules('completed'), ['old:o2', 'now:']],
    ['none whose start has failed', unbegun, rules('retry'), []],
  ])('are %s', (_what, stored, rule, chosen) => {
    const texts = selectPatrols(stored, rule).map(
      ({ patrolUniqueIdentifier, patrolRecords }) =>
        `${patrolUniqueIdentifier}:${patrolRecords.map((each) => each.patrolRecordUniqueIdentifier)}`,
    );
    expect(texts).toEqual(chosen);
  });

  it('pass over what has failed too often in their own way, except by hand', () => {
    const stored = storedLists({
      patroledRouteList: [patrol('p', 'C', 'a', 'b')],
      patroledStatusList: [failed('a', { inUploadNum: 20 }), failed('b', { allUploadNum: 20 })],
    });
    const records = (rule: UploadRules) =>
      selectPatrols(stored, rule).flatMap((each) =>
        each.patrolRecords.map((record) => record.patrolRecordUniqueIdentifier),
      );
    expect(records(rules('inProgress', true))).toEqual(['b']);
    expect(records(rules('completed'))).toEqual(['a']);
    expect(records(rules('retry'))).toEqual(['a', 'b']);
  });
});

describe('defects and reasons of a run', () => {
  const found = storedLists({
    ...midway,
    defectList: [defect('d-old', 'old'), defect('d-now', 'now')],
    remarkList: [reason('o1', 'old'), reason('n1', 'now'), reason('n2', 'now')],
  });

  it.each<[UploadRules, string[], string[]]>([
    [rules('inProgress'), ['d-now'], ['n1']],
    [rules('completed'), ['d-old'], ['o1']],
    [rules('retry'), ['d-old', 'd-now'], ['o1', 'n1']],
  ])('for %o are of its patrols, reasons only with the id of their check-in', (rule, defects, reasons) => {
    expect(selectDefects(found, rule).map(({ uuid }) => uuid)).toEqual(defects);
    expect(selectReasons(found, rule).map(({ uuid }) => uuid)).toEqual(reasons);
  });

  it('name their patrol by the server’s id; one of a running patrol waits until that has been tried', () => {
    expect(selectDefects(found, rules('inProgress'))[0].patrolId).toBe(7);
    const untold = { ...found, patroledStatusList: [] };
    expect(selectDefects(untold, rules('retry')).map(({ uuid }) => uuid)).toEqual(['d-old']);
  });

  it('hold a reason that was written anew', () => {
    const remarkStatusList = ['o1', 'n1'].map((uuid) => ({
      uuid,
      isSuccessful: true,
      lastTimeRemark: 'Locked',
    }));
    const edited = [reason('o1', 'old'), reason('n1', 'now', 'Locked until noon')];
    const chosen = selectReasons({ ...found, remarkStatusList, remarkList: edited }, rules('retry'));
    expect(chosen.map(({ uuid }) => uuid)).toEqual(['n1']);
  });
});
