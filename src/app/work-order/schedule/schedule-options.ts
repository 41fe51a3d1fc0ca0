import { computed, inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { UserService } from '../../core/session/user.service';
import { OvkStatus } from '../../core/settings/enumerations';
import { WorkOrderService } from '../work-order.service';
import { filterOptions, ownView, type StatusOption, type Viewer } from './schedule-view';

/** What the schedule can be narrowed to, in the current language. */
@Service({ autoProvided: false })
export class ScheduleOptions {
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);

  readonly viewer = computed<Viewer>(() => {
    const { staffMeInfo: staff } = this.workOrders;
    const tradeDesc = this.workOrders.getTradeTypeDesc(staff.tradeCode, this.translate.currentLang()) ?? '';
    return { staff, tradeDesc, displayName: this.users.currentUserInfo.displayName };
  });
  readonly ownView = computed(() => ownView(this.viewer()));
  readonly filterOptions = computed(() =>
    filterOptions(this.viewer(), (key, params) => this.translate.instant(key, params)),
  );
  readonly multiOptions = computed<readonly StatusOption[]>(() =>
    Object.values(OvkStatus).map((status) => ({
      key: status,
      value: status,
      label: this.translate.instant(`SCHEDULE.${status}_LABEL`),
    })),
  );
  /** All but the completed orders. */
  readonly defaultOptions = computed(() =>
    this.multiOptions().filter(({ key }) => key !== OvkStatus.Completed),
  );
}
