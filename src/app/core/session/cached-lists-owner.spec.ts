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
