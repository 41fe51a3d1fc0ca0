import { TestBed } from '@angular/core/testing';
import { NoAnswer } from '../requests/api-error';
import { CodeTables } from './code-tables';
import { setUpCore } from './session.testing';

it('has its codes also after a start without a network', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { asked } = setUpCore();
  const start = () => TestBed.runInInjectionContext(() => new CodeTables());
  const signIn = async (tables: CodeTables, answer: (path: string) => Promise<void>) => {
    const loaded = tables.setDescriptions();
    for (const path of [
      'param/tagDescription/all',
      'param/codeDescription/all',
      'param/pms/codeDescription/all',
    ])
      await answer(path);
    await loaded;
  };

  const code = { code: 'DEFECT_STATUS', value: 'N', active: true, displaySeq: 1, codeDescriptions: [] };
  await signIn(start(), async (path) =>
    (await asked(path)).flush(path === 'param/codeDescription/all' ? [code] : []),
  );

  const restarted = start();
  const offline = signIn(restarted, async (path) => (await asked(path)).error(new ProgressEvent('error')));
  await expect(offline).rejects.toBeInstanceOf(NoAnswer);
  expect(restarted.activeCodeDesc()).toMatchObject([{ code: 'DEFECT_STATUS', value: 'N' }]);
});
