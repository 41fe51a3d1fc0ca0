import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../../core/session/session.testing';
import type { PatrolRoute } from '../../master-data/master-data';
import { PatrolStore } from '../../patrol-store';
import { PatrolRoutes } from './patrol-routes';
import type { StartableRoute } from './todays-runs';

it('a run that was chosen from an old list starts with its route as it is now, or not at all', async () => {
  setUpCore([PatrolRoutes]).signIn();
  const routes = TestBed.inject(PatrolRoutes);
  const chosen = { id: 12, routeName: 'Night round', planStartTime: '08:30' } as StartableRoute;
  await TestBed.inject(PatrolStore).set('route', [{ id: 12, routeName: 'Long night round' } as PatrolRoute]);
  void routes.routeListInit();
  expect(await routes.renewed(chosen)).toEqual({ ...chosen, routeName: 'Long night round' });
  expect(await routes.renewed({ ...chosen, id: 13 })).toBeUndefined();
});
