import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { WriteChoice } from './write-choice';

describe('WriteChoice', () => {
  const setUp = async () => {
    const core = setUpCore([WriteChoice]);
    core.signIn();
    const choice = TestBed.inject(WriteChoice);
    choice.enter();
    const buildings = [1, 2].map((id) => ({ id, name: `Tower ${id}` }));
    (await core.asked('/get/mo-building')).flush([{ id: 5, name: 'Harbour', buildings }]);
    await vi.waitFor(() => expect(choice.moOptions()).toHaveLength(1));
    choice.chooseMo(choice.moOptions()[0]);
    return { ...core, choice, towers: choice.buildOptions() };
  };
  const route = (id: number) => [{ id, routeName: `Round ${id}` }];

  it('offers the routes of the building that was chosen last', async () => {
    const { asked, choice, towers } = await setUp();
    choice.chooseBuilding(towers[0]);
    const late = await asked('/get/route');
    choice.chooseBuilding(towers[1]);
    expect(late.cancelled).toBe(true);
    (await asked('/get/route')).flush(route(22));
    await vi.waitFor(() => expect(choice.patrolRouteOptions()).toEqual([{ key: 22, label: 'Round 22' }]));
  });

  it('forgets the routes of the building before, also without a network', async () => {
    const { asked, choice, towers, setOnline } = await setUp();
    choice.chooseBuilding(towers[0]);
    (await asked('/get/route')).flush(route(11));
    await vi.waitFor(() => expect(choice.patrolRouteOptions()).toHaveLength(1));
    choice.chooseRoute(choice.patrolRouteOptions()[0]);
    setOnline(false);
    choice.chooseBuilding(towers[1]);
    expect(choice.patrolRouteOptions()).toEqual([]);
    await vi.waitFor(() => expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(true));

    choice.confirm();
    expect(choice.isDialogOpen()).toBe(false);
    expect(choice.errors()).toEqual({ mo: '', build: '', patrolRoute: 'COMMON.REQUIRED_FIELD' });
  });
});
