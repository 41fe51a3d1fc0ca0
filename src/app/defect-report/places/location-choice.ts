import { computed, signal } from '@angular/core';
import { LatestRequest } from '../../core/requests/latest-request';
import { moduleTypeOf } from '../records/defect-kind';
import { type PlaceOption, placeOption, type SiteOption } from './defect-places';
import type { DefectReportService } from '../defect-report.service';

/** What is picked on the way from the site down to the floor, and what there is to pick from. */
export interface LocationPicks {
  readonly site?: SiteOption;
  readonly building?: PlaceOption;
  readonly floor?: PlaceOption;
  readonly buildings: readonly PlaceOption[];
  readonly floors: readonly PlaceOption[];
}

const nothing: LocationPicks = { buildings: [], floors: [] };

/**
 * A site, one of its buildings and one of its floors. A pick empties what lies below it at once, and only the answer for
 * the latest pick fills it: nobody can choose another site's building.
 */
export class LocationChoice {
  /** For the lists: they tell why there is nothing to pick from. */
  readonly buildingsRequest = new LatestRequest();
  readonly floorsRequest = new LatestRequest();
  private readonly state = signal(nothing);

  readonly picks = this.state.asReadonly();
  /** For `keptForm`. */
  readonly field = Object.assign(() => this.state(), { set: (picks: LocationPicks) => this.reset(picks) });
  readonly isComplete = computed(() => {
    const { site, building, floor } = this.state();
    return !!site && !!building && !!floor;
  });

  constructor(
    private readonly defects: Pick<
      DefectReportService,
      'getBuildingsBySiteCode' | 'getBuildingFloorsByBuildingId'
    >,
    private readonly urgent: () => boolean,
  ) {}

  /** Takes up what `picks` held before, lists included; nothing without an argument. */
  reset(picks = nothing): void {
    this.buildingsRequest.drop();
    this.floorsRequest.drop();
    this.state.set(picks);
  }

  /** Begins with places that are known by their ids; they get their names as the lists come. */
  start(site: SiteOption, buildingId: number, floorId: number): void {
    const known = (id: number): PlaceOption => ({ key: id, label: '', value: id });
    this.reset({ ...nothing, site, building: known(buildingId), floor: known(floorId) });
    this.loadBuildings(site);
    this.loadFloors(buildingId);
  }

  pickSite(site: SiteOption): void {
    this.reset({ ...nothing, site });
    this.loadBuildings(site);
  }

  pickBuilding(building: PlaceOption): void {
    this.change({ building, floor: undefined, floors: [] });
    this.loadFloors(building.value);
  }

  pickFloor(floor: PlaceOption): void {
    this.change({ floor });
  }

  /** Asks again for the list that couldn't be had. */
  retry(): void {
    const { site, building } = this.state();
    if (site && this.buildingsRequest.failure()) this.loadBuildings(site);
    if (building && this.floorsRequest.failure()) this.loadFloors(building.value);
  }

  private loadBuildings({ siteCode }: SiteOption): void {
    const query = { active: true, moduleType: moduleTypeOf(this.urgent()), siteCode };
    this.buildingsRequest.ask(this.defects.getBuildingsBySiteCode(query)).subscribe({
      next: (answer) => {
        const buildings = answer.map(placeOption);
        this.change({ buildings, building: named(this.state().building, buildings) });
      },
      // Its `failure` tells.
      error: () => undefined,
    });
  }

  private loadFloors(buildingId: number): void {
    this.floorsRequest.ask(this.defects.getBuildingFloorsByBuildingId(buildingId)).subscribe({
      next: (answer) => {
        const floors = answer.map(({ id, description }) => placeOption({ id, name: description }));
        this.change({ floors, floor: named(this.state().floor, floors) });
      },
      error: () => undefined,
    });
  }

  private change(picks: Partial<LocationPicks>): void {
    this.state.update((state) => ({ ...state, ...picks }));
  }
}

/** A pick as the list has it; one that isn't listed stays as it is. */
const named = (pick: PlaceOption | undefined, options: readonly PlaceOption[]): PlaceOption | undefined =>
  options.find(({ key }) => key === pick?.key) ?? pick;
