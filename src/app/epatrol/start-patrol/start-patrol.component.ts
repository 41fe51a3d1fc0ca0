import { ChangeDetectorRef, Component, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { dayChange } from '../../core/date/day-change';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { SessionTokens } from '../../core/session/session-tokens';
import { isSharedDevice } from '../../core/session/shared-device';
import { NavbarIcon } from '../../core/settings/enumerations';
import { ShellComponent } from '../../core/shell/shell.component';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { EpatrolService } from '../epatrol.service';
import { InProgressPatrolComponent } from '../in-progress-patrol/in-progress-patrol.component';
import type { CheckPointType, PatrolMoBuilding } from '../master-data/master-data';
import type { PatrolDataMessage } from '../master-data/master-data-update';
import { PatrolStore } from '../patrol-store';
import { PatrolQrcodeScannerComponent } from '../qrcode-scanner/patrol-qrcode-scanner.component';
import { StartPatrolActionTabComponent } from './action/start-patrol-action-tab.component';
import { AllRoutesListComponent } from './all-routes/all-routes-list.component';
import { AllRoutesComponent } from './all-routes/all-routes.component';
import { ChosenCheckpoint } from './choice/chosen-checkpoint';
import { chooseRoute, routesThrough } from './choice/route-choice';
import { RouteSheetComponent } from './choice/route-sheet.component';
import { DataUpdate } from './data-update/data-update';
import { UpdateNoticeComponent } from './data-update/update-notice.component';
import { PatrolRoutes } from './scheduled/patrol-routes';
import { ScheduledTodayComponent } from './scheduled/scheduled-today.component';
import type { StartableRoute } from './scheduled/todays-runs';
import { StartFlowComponent } from './start/start-flow.component';
import { LoadingComponent } from './views/loading.component';
import { NoNetworkComponent } from './views/no-network.component';
import { UpdateProgressBarComponent } from './views/update-progress-bar.component';

const ADDRESS = '/admin/startPatrol';
const ACTION = 0;
const SCHEDULED = 1;
const ALL_ROUTES = 2;

/** Where a patrol begins: by a checkpoint's tag or code, from today's plan or from the list of all routes. */
@Component({
  selector: 'app-start-patrol',
  imports: [
    AllRoutesComponent,
    AllRoutesListComponent,
    InProgressPatrolComponent,
    IonHeader,
    LoadingComponent,
    NavbarComponent,
    NoNetworkComponent,
    PatrolQrcodeScannerComponent,
    RouteSheetComponent,
    ScheduledTodayComponent,
    StartFlowComponent,
    StartPatrolActionTabComponent,
    TquiSnackbarAboveDirective,
    TquiTabModule,
    TranslatePipe,
    UpdateNoticeComponent,
    UpdateProgressBarComponent,
  ],
  providers: [ChosenCheckpoint, DataUpdate, PatrolRoutes],
  templateUrl: './start-patrol.component.html',
  styleUrl: './start-patrol.component.scss',
})
export class StartPatrolComponent {
  private readonly patrols = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly view = inject(ChangeDetectorRef);
  protected readonly checkpoint = inject(ChosenCheckpoint);
  protected readonly update = inject(DataUpdate);
  protected readonly routes = inject(PatrolRoutes);

  private readonly actionTab = viewChild.required(StartPatrolActionTabComponent);
  protected readonly flow = viewChild.required(StartFlowComponent);
  private readonly sheet = viewChild.required(RouteSheetComponent);
  protected readonly scanner = viewChild.required(PatrolQrcodeScannerComponent);

  protected readonly tabIndex = signal(ACTION);
  protected readonly isKioskMode = signal(false);
  protected readonly showInProgressRoute = signal(false);
  /** Whose routes cover the page. */
  protected readonly building = signal<PatrolMoBuilding | undefined>(undefined);
  /** Counts the choices: what was read for one that is over opens nothing any more. */
  private choice = 0;

  protected readonly NavbarIcon = NavbarIcon;
  protected readonly ALL_ROUTES = ALL_ROUTES;
  protected readonly SCHEDULED = SCHEDULED;

  constructor() {
    onVisit({
      address: ADDRESS,
      exact: true,
      enter: () => this.enter(),
      leave: () => this.leave(),
      follow: [
        [inject(ShellComponent).nfcTagTouch, (tag) => this.readTag(tag)],
        [this.patrols.getMessage(), (message) => this.hear(message)],
        // Guards who share a device go on.
        [inject(SessionTokens).refused, () => isSharedDevice() || this.closeAllDialog()],
        [dayChange(inject(AppLifecycle).resumed), () => this.routes.routeListInit()],
      ],
    });
  }

  private async enter(): Promise<void> {
    this.isKioskMode.set(isSharedDevice());
    this.checkpoint.takeOver();
    if (this.checkpoint.tag) this.tabIndex.set(SCHEDULED);
    void this.update.enter();
    void this.actionTab().unsyncShowInit();
    this.showInProgressRoute.set(!!(await this.store.get('onPatrol')));
    await this.rebuild();
  }

  /** A tag that another page has left, or whose routes are being chosen from, goes on with the new lists. */
  private async rebuild(): Promise<void> {
    await this.routes.routeListInit();
    if (this.checkpoint.tag && !this.patrols.isOpenStartRoute) await this.readTag(this.checkpoint.tag);
  }

  private leave(): void {
    this.tabIndex.set(ACTION);
    // After a patrol the guard may want the next route of the same building. On a shared device somebody else comes, and
    // the list would hide what else they can do.
    if (this.isKioskMode() || !this.router.url.startsWith(ADDRESS)) this.building.set(undefined);
    this.closeAllDialog();
    this.update.leave();
  }

  private closeAllDialog(): void {
    this.closeStart();
    this.update.close();
  }

  /** Everything on the way to a start. */
  private closeStart(): void {
    this.flow().close();
    this.closeChoice();
  }

  private closeChoice(): void {
    this.choice++;
    this.sheet().dismiss();
    this.scanner().close();
  }

  private hear(message: PatrolDataMessage): void {
    if (message.type === 'updating' && this.update.isAwaited()) this.closeStart();
    if (message.type === 'updateEpatrolData') {
      this.routes.multiSelected.set([]);
      void this.rebuild();
    }
    this.update.hear(message, this.isStarting());
  }

  /** The guard is choosing a route, or starting one. */
  private isStarting(): boolean {
    return this.patrols.isOpenStartRoute || this.sheet().isOpen() || this.scanner().isOpen();
  }

  private async readTag(tag: string): Promise<void> {
    this.flow().closeQuestions();
    // What may still be open are the fields for a name: their route is chosen, and the tag's other ones stay beneath.
    const isChosen = this.patrols.isOpenStartRoute && tag === this.checkpoint.tag;
    if (!isChosen) this.closeChoice();
    this.update.close();
    if (this.update.isAwaited()) return this.update.notice.set('updating');
    const turn = this.choice;
    const [isReadTwice, locationId] = await Promise.all([
      this.checkpoint.touch(tag),
      this.patrols.getPointLocationId(tag, 'nfc'),
    ]);
    if (isReadTwice && isChosen) return;
    if (!isReadTwice) {
      // The name that stands there may be that of a guard who has left.
      this.flow().close();
      this.sheet().dismiss();
      // Else it stays when the fields open again before the page is drawn.
      this.view.detectChanges();
    }
    if (turn === this.choice) await this.nfcIncludsRouteListInit(locationId, 'NFC');
  }

  /** Offers the routes through a checkpoint, or starts the only one. */
  protected async nfcIncludsRouteListInit(
    locationId: number | undefined,
    type: CheckPointType,
  ): Promise<void> {
    const turn = ++this.choice;
    const [running, locations] = await Promise.all([
      this.store.get('onPatrol'),
      this.store.list('location'),
      this.routes.ready,
    ]);
    if (turn !== this.choice) return;
    if (running) return void this.router.navigateByUrl(`${ADDRESS}/onPatrol`);
    const through = routesThrough(locationId, type, {
      scheduled: this.routes.runs(),
      routes: this.routes.allRoutelist(),
    });
    const choice = chooseRoute(through);
    if ('start' in choice) return this.flow().begin(choice.start);
    this.flow().close();
    if (!choice.lists.length) return this.displaySnackbarMeth(type);
    const name = locations.find(({ id }) => id === locationId)?.location ?? '';
    this.sheet().present({ ...through, lists: choice.lists, name });
  }

  private displaySnackbarMeth(type: CheckPointType): void {
    const text = type === 'NFC' ? 'EPATROL.NOT_ASSOCIATED' : 'EPATROL.QRCODE_NOT_ASSOCIATED_TO_ROUTE';
    this.dialogs.showSnackbar(text, 'warning', { duration: 2000 });
    this.checkpoint.forget();
  }

  /** Whoever picks a route from a list stands at no checkpoint, whatever was read before. */
  protected startPatrolClcick(route: StartableRoute): void {
    this.checkpoint.forget();
    if (this.update.isAwaited()) this.update.notice.set('updating');
    else void this.flow().begin(route);
  }

  /** A route picked by mistake: the guard still stands at the checkpoint, and the sheet offers its other routes. */
  protected giveUp(): void {
    if (!this.sheet().isOpen()) this.checkpoint.forget();
  }

  protected async onStarted({ checkPointType }: StartableRoute): Promise<void> {
    this.sheet().dismiss();
    this.showInProgressRoute.set(true);
    void this.routes.routeListInit();
    const isChosen = await this.checkpoint.handOn(checkPointType);
    if (checkPointType === 'QRCode' && !isChosen) return this.scanner().open();
    await this.router.navigateByUrl(`${ADDRESS}/onPatrol`);
  }

  protected kioskModeStart(): void {
    this.isKioskMode.set(true);
    this.dialogs.showSnackbar('STARTPATROL.KIOSK_MODE_HAS_STARTED', 'success', { duration: 2000 });
  }

  protected exitKiosk(): void {
    void this.router.navigateByUrl(`${ADDRESS}/kioskModePassword`);
  }
}
