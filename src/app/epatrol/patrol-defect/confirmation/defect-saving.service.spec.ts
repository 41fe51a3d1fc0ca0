import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../../core/session/session.testing';
import { UserState } from '../../../core/session/user-state';
import type { PatrolDefectForm, PatroledRoute } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { patrol } from '../../upload/patrol-lists.testing';
import { PatrolUploadService } from '../../upload/patrol-upload.service';
import { DefectSaving } from './defect-saving.service';

describe('DefectSaving', () => {
  const report = (textarea: string, uuid = '') =>
    ({
      uuid,
      textarea,
      defectCategory: { value: 'DEFECT_TYPE_SAFETY' },
      imgDataList: [],
    }) as unknown as PatrolDefectForm;
  let core: ReturnType<typeof setUpCore>;
  let saving: DefectSaving;
  let store: PatrolStore;
  const save = (form: PatrolDefectForm) => saving.save(form, TestBed.inject(UserState).user());
  const stored = async () =>
    (await store.list('defectList')).map(({ textarea, staffNo, staffName }) => [
      textarea,
      staffNo,
      staffName,
    ]);

  beforeEach(async () => {
    core = setUpCore();
    core.signIn();
    core.setOnline(false);
    saving = TestBed.inject(DefectSaving);
    store = TestBed.inject(PatrolStore);
    await store.set('patroledRouteList', [{ patrolUniqueIdentifier: 'p', status: 'IP' } as PatroledRoute]);
  });

  it('leaves a changed report in its place and with the guard who wrote it', async () => {
    await store.set('staffInfo', { staffName: 'Lo Wai Man', staffNumb: 'S-77' });
    await save(report('first'));
    await store.remove('staffInfo');
    await save(report('second'));
    const [{ uuid }] = await store.list('defectList');
    expect(await save(report('first, changed', uuid))).toBe(true);
    expect(await stored()).toEqual([
      ['first, changed', 'S-77', 'Lo Wai Man'],
      ['second', null, 'Chan Ka Ming'],
    ]);
  });

  it('changes no report that the server has, for it would never learn of the change', async () => {
    await save(report('as sent'));
    const [{ uuid }] = await store.list('defectList');
    await store.set('defectStatusList', [{ uuid, isSuccessful: true }]);
    expect(await save(report('changed', uuid))).toBe(false);
    expect(await stored()).toEqual([['as sent', null, 'Chan Ka Ming']]);
  });

  it('changes none whose answer is still to come when the network goes', async () => {
    await save(report('as sent'));
    const [{ uuid }] = await store.list('defectList');
    const engine = TestBed.inject(PatrolUploadService);
    await store.set('patroledRouteList', [patrol('p', 'C')]);
    core.setOnline(true);
    engine.autoUpload();
    (await core.asked('patrol/save')).flush([{ uniqueIdentifier: 'p', id: 7 }]);
    const late = await core.asked('patrol/save/defect');
    engine.release();
    expect(await save(report('changed', uuid))).toBe(false);
    late.flush({ status: 'SUCCESS' });
    await vi.waitFor(async () => expect(await engine.isSending(uuid)).toBe(false));
    expect(await stored()).toEqual([['as sent', null, 'Chan Ka Ming']]);
  });
});
