import { TestBed } from '@angular/core/testing';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { RouteLocations } from './route-locations';

const place = (id: number, nfcTags: { createdDate: string } | null = null) => ({
  id,
  location: `Checkpoint ${id}`,
  patrolBuildingLocation: { building: { code: 'T1' } },
  nfcTags,
});

describe('RouteLocations', () => {
  const setUp = async () => {
    const core = setUpCore([RouteLocations]);
    core.signIn();
    const locations = TestBed.inject(RouteLocations);
    const opened = locations.open(11);
    (await core.asked('/get/location')).flush([place(7), place(8), place(7)]);
    expect(await opened).toBe(true);
    return { ...core, locations };
  };

  it('stays at the second visit of a checkpoint when the route comes anew', async () => {
    const { asked, locations } = await setUp();
    locations.selectLocationData.set(locations.selectLocationList()[2]);
    const reloaded = locations.reload();
    const tag = { createdDate: '2027-01-04T01:00:00Z' };
    (await asked('/get/location')).flush([place(7, tag), place(8), place(7, tag)]);
    await reloaded;
    expect(locations.selectLocationData()).toMatchObject({ id: 7, index: 3, nfcTags: tag });
  });

  it('knows a registered tag without a network, and asks again once the user wants to see all', async () => {
    const { asked, locations, setOnline } = await setUp();
    locations.selectLocationData.set(locations.selectLocationList()[1]);
    locations.markRegistered(locations.selectLocationList()[1]);
    setOnline(false);
    await locations.reload();
    expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(true);
    expect(locations.selectLocationData()?.nfcTags).toBeTruthy();

    setOnline(true);
    const missed = locations.loadMissed();
    (await asked('/get/location')).flush([place(9)]);
    await missed;
    expect(locations.selectLocationList().map(({ id }) => id)).toEqual([9]);
  });
});
