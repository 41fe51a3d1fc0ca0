import { Component, computed, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { Router } from '@angular/router';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { holdsAny, type PermissionCode } from '../../core/permission/permission';
import { UserService } from '../../core/session/user.service';
import { type Tab, TabBarComponent } from '../../core/tab-bar/tab-bar.component';
import { OpenOrders } from '../detail/open-orders';
import { WorkOrderService } from '../work-order.service';
import { TradeTable } from '../staff/trade-table';
import { UnsyncedWarningComponent } from './unsynced-warning.component';

const HOME = '/admin/workOrderTabs';
const MANAGER = 'OVK_OP:rWOMgr';
const SUPERVISOR = 'OVK_OP:rWOSup';

const overViewOpt = [MANAGER, SUPERVISOR, 'OVK_OP:rWOOverview'];
const workOrderOpt = ['WO_OP:rWOA', 'WO_OP:rWOB', 'WO_OP:rWOC', 'WO_OP:rWOCM', 'WO_OP:rWOOTH', 'WO_OP:rWOPM'];

/** The frame of the work-order screens: their tab bar, and a warning when too much waits to be sent. */
@Component({
  selector: 'app-work-order-tabs',
  imports: [IonTabs, TabBarComponent, UnsyncedWarningComponent],
  templateUrl: './work-order-tabs.component.html',
  styleUrl: './work-order-tabs.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class WorkOrderTabsComponent {
  private readonly user = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly openOrders = inject(OpenOrders);
  private readonly router = inject(Router);
  private readonly outlet = viewChild.required(IonTabs);

  protected readonly showTab = computed(() => !this.openOrders.isEntryDetail());
  protected readonly openDialog = signal(false);
  protected readonly unsyncCount = signal(1);
  protected readonly selected = signal<string | undefined>(undefined);

  /** Each named after the first part of its addresses. */
  protected readonly tabs = computed<readonly Tab[]>(() => [
    {
      name: 'overview',
      icon: 'pie_chart_outline',
      label: 'WORK_ORDER.OVERVIEW',
      disabled: !this.may(overViewOpt),
    },
    { name: 'draft', icon: 'inbox', label: 'WORK_ORDER.DRAFT', disabled: !this.may('OVK_OP:rWODraft') },
    {
      name: 'workorder',
      icon: 'view_agenda',
      label: 'WORK_ORDER.WORK_ORDER',
      disabled: !this.may(workOrderOpt),
    },
    { name: 'schedule', icon: 'event_note', label: 'WORK_ORDER.SCHEDULE' },
  ]);

  constructor() {
    inject(TradeTable);
  }

  ionViewWillEnter(): void {
    void this.warnOfFullQueue();
  }

  ionViewWillLeave(): void {
    this.workOrders.dismissSnackbar();
  }

  /** All but the draft open their first page, whatever was shown there before. */
  protected open(tab: string): void {
    if (tab === 'draft') void this.outlet().select(tab);
    else void this.router.navigateByUrl(tab === 'overview' ? this.overviewAddress() : `${HOME}/${tab}/home`);
  }

  private async warnOfFullQueue(): Promise<void> {
    const { maxCount } = this.workOrders.syncParams;
    const waiting = (await this.workOrders.getUnsyncContent()) ?? [];
    this.unsyncCount.set(maxCount);
    this.openDialog.set(waiting.length >= maxCount);
  }

  private overviewAddress(): string {
    const own = this.may(MANAGER) ? '/mgr' : this.may(SUPERVISOR) ? '/sup' : '';
    return `${HOME}/overview${own}`;
  }

  private may(codes: PermissionCode): boolean {
    return holdsAny(this.user.permissions, codes);
  }
}
