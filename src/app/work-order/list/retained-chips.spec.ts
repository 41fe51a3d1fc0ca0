import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { FilterChip } from '../chips/filter-chip';
import { listChips } from './list-chips';
import { RetainedChips } from './retained-chips';

it('gives users their own filters again, and after a sign-out their buildings', async () => {
  const core = setUpCore();
  core.signIn({ aamId: 'AAM1', userId: 1 });
  const retained = TestBed.inject(RetainedChips);
  const selected = async () => {
    await retained.read();
    const { chips, isRetainSearch } = retained.restore(listChips);
    return [isRetainSearch, ...chips.filter(({ isSelected }) => isSelected).map(({ key }) => key)];
  };
  await retained.save(
    listChips.map((chip): FilterChip => {
      const building = { key: 101, label: 'Tower 1' };
      if (chip.key === 'buildings')
        return { ...chip, isSelected: true, multiSelectedOptions: [building] } as FilterChip;
      return { ...chip, isSelected: chip.key === 'isNearMiss' };
    }),
  );
  expect(await selected()).toEqual([true, 'buildings', 'isNearMiss']);

  core.signIn({ aamId: 'AAM2', userId: 2 });
  expect(await selected()).toEqual([false]);

  core.signIn({ aamId: 'AAM1', userId: 1 });
  await TestBed.inject(CustomStorage).remove('workOrder:retain:workOrder:chips');
  expect(await selected()).toEqual([false, 'buildings']);
});
