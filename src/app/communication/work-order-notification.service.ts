import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { Api, type Served } from '../core/requests/api';
import { UserService } from '../core/session/user.service';

/** For which trades and buildings the user is notified of new work orders. */
export interface WorkOrderNotificationConfig {
  readonly tradeCodes: readonly string[];
  readonly pmsBuildingIds: readonly (string | number)[];
}

export interface WorkOrderNotificationConfigUpdate {
  readonly pmsBuildings: readonly { readonly siteCode: string; readonly buildingID: string | number }[];
  readonly tradeCodes: readonly string[];
}

/** A building as the work-order system knows it. */
export interface PmsBuilding {
  readonly buildingID: string | number;
  readonly name: string;
  readonly siteCode: string;
}

const CONFIG = 'param/workOrderNotificationConfig/me';

/** What the user has chosen to hear of new work orders: the home page tells it, the settings change it. */
@Service()
export class WorkOrderNotificationService {
  private readonly api = inject(Api);
  private readonly user = inject(UserService);

  /** Who leads others chooses among trades; everybody else is told of their own. */
  choosesTrades(): boolean {
    return ['OVK_OP:rWOSup', 'OVK_OP:rWOMgr'].some((right) => this.user.hasPermission(right));
  }

  /** Two empty lists for a user who has never had any. */
  getUserWorkOrderNotificationConfig(): Observable<WorkOrderNotificationConfig> {
    return this.api.get<Served<WorkOrderNotificationConfig>>(CONFIG).pipe(map(configOf));
  }

  /** The server's default, which then is the user's own. */
  createUserWorkOrderNotificationConfig(): Observable<WorkOrderNotificationConfig> {
    return this.api
      .post<{ data: Served<WorkOrderNotificationConfig> }>(CONFIG, undefined, {}, { mayBeEmpty: false })
      .pipe(map(({ data }) => configOf(data)));
  }

  updateUserWorkOrderNotificationConfig(update: WorkOrderNotificationConfigUpdate): Observable<unknown> {
    return this.api.post(`${CONFIG}/update`, update);
  }

  /** Those at which the user works, by name. */
  getMyPmsSite(): Observable<{ readonly code: string; readonly name: string }[]> {
    return this.api.get('param/pms/site/me');
  }

  /** The buildings among which the user may choose, by the right that they are to be used with. */
  getAllPmsBuildings(operationCode: string): Observable<PmsBuilding[]> {
    return this.api.get('param/pms/building/all', { operationCode });
  }
}

const configOf = ({
  tradeCodes,
  pmsBuildingIds,
}: Served<WorkOrderNotificationConfig>): WorkOrderNotificationConfig => ({
  tradeCodes: tradeCodes ?? [],
  pmsBuildingIds: pmsBuildingIds ?? [],
});
