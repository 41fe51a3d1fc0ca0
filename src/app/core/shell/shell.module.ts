import { NgModule } from '@angular/core';
import { type Route, RouterModule } from '@angular/router';
import { ErrorPageComponent } from '../error-page/error-page.component';
import { AuthGuard } from '../session/auth.guard';
import { EDocumentNotificationGuard } from './e-document-notification.guard';
import { ShellComponent } from './shell.component';
import { StaffMeResolver } from './staff-me.resolver';

/** Each is loaded when it is opened, or before that, when the device has nothing else to do. */
const groups: Record<string, Route['loadChildren']> = {
  communication: () =>
    import('../../communication/home/communication.module').then((m) => m.CommunicationModule),
  circularMemo: () =>
    import('../../communication/circular-memo/circular-memo.module').then((m) => m.CircularMemoModule),
  instruction: () =>
    import('../../communication/instruction/instruction.module').then((m) => m.InstructionModule),
  notifications: () =>
    import('../../communication/notifications/notifications.module').then((m) => m.NotificationsModule),
  unsyncedContent: () =>
    import('../../work-order/unsynced-content/unsynced-content.module').then((m) => m.UnsyncedContentModule),
  settings: () => import('../../communication/settings/settings.module').then((m) => m.SettingsModule),
  defectReport: () => import('../../defect-report/defect-report.module').then((m) => m.DefectReportModule),
  selfServices: () =>
    import('../../communication/e-document/e-document.module').then((m) => m.EDocumentModule),
  inventory: () => import('../../stock/item-list/item-list.module').then((m) => m.ItemListModule),
  stockTake: () => import('../../stock/stock-take/stock-take.module').then((m) => m.StockTakeModule),
  startPatrol: () =>
    import('../../epatrol/start-patrol/start-patrol.module').then((m) => m.StartPatrolModule),
  nfcTools: () => import('../../epatrol/nfc-tools/nfc-tools.module').then((m) => m.NfcToolsModule),
  patrolRecordView: () =>
    import('../../epatrol/patrol-view-records/patrol-view-records.module').then(
      (m) => m.PatrolViewRecordsModule,
    ),
};

/** Opening the address already shown asks the guards again. */
const guarded = { runGuardsAndResolvers: 'always' } as const;
const data = { deferLoad: true, afterSignIn: true };
/** What most people on site open first. */
const early = { ...data, loadEarly: true };
const home = { deferLoad: true, loadEarly: true };
/** Of those that are needed sooner than the others. */
const dataOf: Partial<Record<string, Route['data']>> = { communication: home, startPatrol: early };

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: ShellComponent,
        canActivateChild: [AuthGuard, EDocumentNotificationGuard],
        ...guarded,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'communication' },
          {
            path: 'workOrderTabs',
            ...guarded,
            children: [
              {
                // Of its own, so that moving between the tabs doesn't ask for the staff record again.
                path: '',
                data: early,
                resolve: { workOrderTabsDetail: StaffMeResolver },
                loadChildren: () =>
                  import('../../work-order/tabs/work-order-tabs.module').then((m) => m.WorkOrderTabsModule),
              },
            ],
          },
          ...Object.entries(groups).map(([path, loadChildren]) => ({
            path,
            loadChildren,
            data: dataOf[path] ?? data,
            ...guarded,
          })),
          { path: 'generalError/:errorCode', component: ErrorPageComponent, ...guarded },
          { path: 'generalError/:errorCode/:traceId', component: ErrorPageComponent, ...guarded },
        ],
      },
    ]),
  ],
})
export class ShellModule {}
