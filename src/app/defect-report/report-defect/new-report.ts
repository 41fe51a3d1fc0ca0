import { traitsOf } from '../../core/language/language';
import { getLocalItem } from '../../core/settings/local-item';
import type { DefectCreateRequest } from '../records/defect-bodies';
import type { DefectAttachment } from '../records/defect-records';
import type { LocationPicks } from '../places/location-choice';
import type { Reporter } from './reporter';

/** The tag by which the server knows a language of the app. */
export const handleLangPreference = (language: string | null): string | undefined =>
  traitsOf(language)?.serverTag;

/** What is wrong, where and since when. */
export interface ReportDetails {
  readonly isNearMiss: boolean;
  /** As records hold it: its title is another one in each language. */
  readonly type: string;
  readonly time: Date;
  readonly location: LocationPicks;
  readonly locationDesc: string;
  readonly desc: string;
  readonly photos: readonly DefectAttachment[];
}

/** The request for a form whose steps are complete. */
export function newReport(
  { mo: [office], ...reporter }: Reporter,
  { isNearMiss, type, time, location, locationDesc, desc, photos }: ReportDetails,
): DefectCreateRequest {
  return {
    ...reporter,
    defectAttachments: photos,
    defectDesc: desc,
    defectType: type,
    reportTime: time.toISOString(),
    status: 'N',
    urgent: isNearMiss,
    version: 0,
    locationDesc,
    siteId: office.value,
    buildingId: location.building!.value,
    buildingFloorId: location.floor!.value,
    langPreference: handleLangPreference(getLocalItem('cLan')),
  };
}
