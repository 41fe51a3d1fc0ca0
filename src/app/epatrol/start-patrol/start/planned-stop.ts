import type {
  PatrolBuildingInfo,
  PatrolDlRouteLocationVo,
  PatrolLocation,
  PatrolLocationNfc,
  PatrolLocationQrcode,
} from '../../master-data/master-data';
import type { PatrolLocationVo } from '../../patrol-data';

export interface PlannedStop<Stop extends PatrolDlRouteLocationVo> {
  readonly locationInfo: readonly PatrolLocation[];
  readonly buildingInfo: readonly PatrolBuildingInfo[];
  readonly item: Stop;
  readonly checkPointTypeIsNFC: boolean;
  /** The tags for a route by tags, else the QR codes. */
  readonly list: readonly (PatrolLocationNfc | PatrolLocationQrcode)[];
}

type Placed = Pick<
  PatrolLocationVo,
  | 'location'
  | 'buildingCode'
  | 'openFrontCam'
  | 'siteId'
  | 'buildingId'
  | 'buildingFloorId'
  | 'patrolStatus'
  | 'active'
>;

/** A stop with its place, and whether it is out of use. What the master data lack stays empty. */
export function initOneLocation<Stop extends PatrolDlRouteLocationVo>({
  locationInfo,
  buildingInfo,
  item,
  checkPointTypeIsNFC,
  list,
}: PlannedStop<Stop>): Stop & Placed {
  const checkpoint = locationInfo.find(({ id }) => id === item.patrolLocationId);
  const place = checkpoint?.patrolBuildingLocation;
  const building = buildingInfo.find(({ id }) => id === place?.buildingId);
  const code = list.find(({ patrolLocationId }) => patrolLocationId === item.patrolLocationId);
  // A checkpoint without a tag of its own may still get one; without a QR code nobody can check in.
  const isInactive = checkPointTypeIsNFC ? code?.status === 'I' : !code?.status;
  return {
    ...item,
    location: checkpoint?.location ?? '',
    buildingCode: building?.code ?? '',
    openFrontCam: building?.buildingExtension?.isCaptureFrontCam === '1',
    siteId: place?.siteId,
    buildingId: place?.buildingId,
    buildingFloorId: place?.buildingFloorId,
    ...(isInactive && { patrolStatus: 'INACTIVE', active: false }),
  };
}
