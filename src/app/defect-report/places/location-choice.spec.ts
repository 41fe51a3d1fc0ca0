import { Subject } from 'rxjs';
import type { Place, SiteOption } from './defect-places';
import { LocationChoice } from './location-choice';

const site = (id: number): SiteOption => ({ key: id, label: `Site ${id}`, value: id, siteCode: `S${id}` });
const tower = { key: 11, label: 'Tower 1', value: 11 };

describe('LocationChoice', () => {
  const buildings: Record<string, Subject<Place[]>> = {};
  const floors: Record<number, Subject<{ id: number; description: string }[]>> = {};
  const getBuildingsBySiteCode = vi.fn(({ siteCode }) => (buildings[siteCode] = new Subject()));
  let location: LocationChoice;

  beforeEach(() => {
    getBuildingsBySiteCode.mockClear();
    const getBuildingFloorsByBuildingId = (id: string | number) => (floors[Number(id)] = new Subject());
    location = new LocationChoice({ getBuildingsBySiteCode, getBuildingFloorsByBuildingId }, () => false);
  });

  const pickAll = () => {
    location.pickSite(site(1));
    buildings['S1'].next([{ id: 11, name: 'Tower 1' }]);
    location.pickBuilding(tower);
    floors[11].next([{ id: 111, description: 'G/F' }]);
    location.pickFloor(location.picks().floors[0]);
  };

  it('never offers the buildings of another site', () => {
    pickAll();
    expect(location.isComplete()).toBe(true);
    location.pickSite(site(2));
    expect(location.picks()).toEqual({ site: site(2), buildings: [], floors: [] });
    const late = buildings['S2'];
    location.pickSite(site(3));
    late.next([{ id: 21, name: 'Mall' }]);
    expect(location.picks().buildings).toEqual([]);
    buildings['S3'].next([{ id: 31, name: 'Annex' }]);
    expect(location.picks().buildings).toMatchObject([{ label: 'Annex' }]);
    expect(getBuildingsBySiteCode).toHaveBeenLastCalledWith({
      active: true,
      moduleType: 'PATROL',
      siteCode: 'S3',
    });
  });

  it('goes back to confirmed picks with their lists, whatever was being loaded', () => {
    pickAll();
    const confirmed = location.picks();
    location.pickSite(site(2));
    location.reset(confirmed);
    buildings['S2'].next([{ id: 21, name: 'Mall' }]);
    expect(location.picks()).toEqual(confirmed);
  });

  it('names known places as their lists come, and keeps one that is no longer listed', () => {
    location.start(site(1), 11, 999);
    buildings['S1'].next([{ id: 11, name: 'Tower 1' }]);
    floors[11].next([{ id: 111, description: 'G/F' }]);
    expect(location.picks()).toMatchObject({ building: tower, floor: { label: '', value: 999 } });
  });
});
