import { TestBed } from '@angular/core/testing';
import { type Observable, of, Subject } from 'rxjs';
import { setUpCore } from '../../core/session/session.testing';
import { CaseAction } from '../steps/case-action';
import type { DefectReport } from '../records/defect-records';
import { OpenedDefect } from './opened-defect';

const refused = { status: 500, statusText: '' };
const refusal = { code: '50009', description: 'Out of order' };

describe('the report on screen', () => {
  const setUp = () => {
    const core = setUpCore([CaseAction, OpenedDefect]);
    core.signIn();
    return { ...core, opened: TestBed.inject(OpenedDefect), action: TestBed.inject(CaseAction) };
  };

  it('is out of date in a list when it may have changed, not because there is no network', async () => {
    const { opened, asked } = setUp();
    const offline = opened.load(1);
    (await asked('defect/1')).error(new ProgressEvent('error'));
    await offline;
    expect([...opened.versions]).toEqual([]);

    const loaded = opened.load(1);
    (await asked('defect/1')).flush({ id: 1, version: 3 });
    await loaded;
    expect([...opened.versions]).toEqual([[1, 3]]);
    const changed = opened.load();
    (await asked('defect/1')).error(new ProgressEvent('error'));
    await changed;
    const gone = opened.load(2);
    (await asked('defect/2')).flush(refusal, refused);
    await gone;
    expect([...opened.versions]).toEqual([
      [1, -1],
      [2, -1],
    ]);
  });

  it('is free for the user while something for the one before is still on its way', async () => {
    const { opened, action } = setUp();
    void opened.load(1);
    const take = (answer: Observable<string>, done = vi.fn()) =>
      action.take('approve', { id: 1 } as DefectReport, {
        body: { version: 1 },
        request: () => answer,
        done,
      });
    void take(new Subject());
    void opened.load(1);
    expect(action.busy()).toBe(true);
    void opened.load(2);
    expect(action.busy()).toBe(false);
    const done = vi.fn();
    await take(of('approved'), done);
    expect(done).toHaveBeenCalledOnce();
  });
});
