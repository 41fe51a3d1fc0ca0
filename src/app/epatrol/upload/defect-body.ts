import { traitsOf } from '../../core/language/language';
import type { DefectAttachment, PatrolDefect, ServerId } from '../patrol-data';

/** A defect as the server takes it. */
export interface PatrolDefectUploadBody {
  readonly defectUUID: string;
  readonly patrolUUID: string;
  readonly patrolId: ServerId;
  readonly status: 'N';
  readonly version: 0;
  readonly urgent: 0 | 1;
  readonly defectType?: string;
  readonly defectDesc: string;
  readonly defectAttachments: readonly DefectAttachment[];
  readonly reportTime: string;
  readonly siteId?: ServerId;
  readonly buildingId?: ServerId;
  readonly buildingFloorId?: ServerId;
  readonly locationId?: ServerId;
  readonly locationDesc?: string;
  readonly department: string;
  readonly email?: string;
  readonly staffName: string;
  readonly staffNo: string | null;
  readonly langPreference?: string;
}

export function defectBody(
  defect: PatrolDefect,
  defectAttachments: readonly DefectAttachment[],
  language: string | null,
): PatrolDefectUploadBody {
  const isGeneral = defect.defectCategory.value === 'DEFECT_TYPE_NON_SAFETY';
  const place =
    isGeneral && defect.generalChooseName === 'patrol'
      ? { locationId: defect.patrolLocation?.value, buildingFloorId: defect.patrolFloorId }
      : { buildingFloorId: defect.buildingFloorId?.value };
  return {
    defectUUID: defect.uuid,
    patrolUUID: defect.startId,
    patrolId: defect.patrolId,
    status: 'N',
    version: 0,
    urgent: isGeneral ? 0 : 1,
    defectType: defect.defectTypeId,
    defectDesc: defect.textarea,
    defectAttachments,
    reportTime: defect.reportTimeForm,
    siteId: defect.siteId?.value,
    buildingId: defect.buildingId?.value,
    ...place,
    locationDesc: defect.describe,
    department: defect.department ?? '',
    email: defect.email,
    staffName: defect.staffName,
    staffNo: defect.staffNo,
    langPreference: traitsOf(language)?.serverTag,
  };
}
