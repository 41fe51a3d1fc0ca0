import { TestBed } from '@angular/core/testing';
import { CustomStorage } from '../storage/custom-storage';
import { CachedListsOwner } from './cached-lists-owner';
import { setUpCore } from './session.testing';

it('drops the stored lists when somebody else signs in, never what is still to be sent', async () => {
  setUpCore();
  const owner = TestBed.inject(CachedListsOwner);
  const storage = TestBed.inject(CustomStorage);
  const kept = ['ePatrol:routeCheckList', 'workorder:dropdown:tradecodes', 'workorder:unsyncContent'];
  const personal = ['ePatrol:route', 'workorder:list:card:user', 'schedule:dot:user:1:2'];
  await owner.changeTo('AAM1001');
  for (const key of [...kept, ...personal]) await storage.set(key, []);
  await owner.changeTo('AAM1001');
  expect(await storage.keys()).toHaveLength(6);

  const remove = vi.spyOn(storage, 'remove').mockRejectedValueOnce(new Error('Disk full'));
  const log = vi.spyOn(console, 'error').mockReturnValue();
  await owner.changeTo('AAM1002');
  expect(log).toHaveBeenCalledOnce();
  remove.mockRestore();
  log.mockRestore();
  await owner.changeTo('AAM1002');
  expect(await storage.keys()).toEqual(kept);
});

it('leaves the next user an order with unsent changes until they are sent', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  setUpCore();
  const owner = TestBed.inject(CachedListsOwner);
  const storage = TestBed.inject(CustomStorage);
  const orders = async () => (await storage.keys())?.filter((key) => key.startsWith('workorder:detail:'));
  const queue = (...ids: (number | string)[]) =>
    storage.set(
      'workorder:unsyncContent',
      ids.map((workOrderId) => ({ workOrderId })),
    );
  await owner.changeTo('AAM1001');
  for (const id of [7, 8, 9]) await storage.set(`workorder:detail:${id}`, {});
  await queue(7, '8', 7);
  await owner.dropSent();
  expect(await orders()).toHaveLength(3);

  await owner.changeTo('AAM1002');
  expect(await orders()).toEqual(['workorder:detail:7', 'workorder:detail:8']);
  await storage.set('workorder:detail:10', {});
  vi.advanceTimersByTime(1);
  await queue(7);
  await owner.dropSent();
  expect(await orders()).toEqual(['workorder:detail:10', 'workorder:detail:7']);
  await queue();
  await owner.changeTo('AAM1002');
  expect(await orders()).toEqual(['workorder:detail:10']);
});
