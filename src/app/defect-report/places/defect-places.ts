import { moduleTypeOf } from '../records/defect-kind';

/** A building, as the pickers get it. */
export interface Place {
  readonly id: number;
  readonly name: string;
}

export interface DefectSite extends Place {
  readonly code: string;
  readonly countryEntity: { readonly code: 'HK' | 'PRC' };
  readonly moduleType: readonly ('DEFECT' | 'PATROL')[];
  readonly buildings: readonly (Place & { readonly moduleType: readonly ('DEFECT' | 'PATROL')[] })[];
}

/** A place in a picker. */
export interface PlaceOption {
  readonly key: number;
  readonly label: string;
  readonly value: number;
}

export interface SiteOption extends PlaceOption {
  readonly siteCode: string;
  /** "PRC" has its own table of types for general defects. */
  readonly region?: 'HK' | 'PRC';
}

export const placeOption = ({ id, name }: Place): PlaceOption => ({ key: id, label: name, value: id });

export const siteOption = (site: DefectSite): SiteOption => ({
  ...placeOption(site),
  siteCode: site.code,
  region: site.countryEntity.code,
});

/** Those at which this kind of defect can be found: others have no building for it. */
export const withBuildings = (sites: readonly DefectSite[], urgent: boolean): DefectSite[] =>
  sites.filter(({ buildings }) =>
    buildings.some(({ moduleType }) => moduleType.includes(moduleTypeOf(urgent))),
  );
