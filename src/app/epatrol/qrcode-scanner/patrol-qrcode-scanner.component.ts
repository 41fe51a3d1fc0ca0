import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { TquiSnackbarModule } from '../../kit/core/snackbar/tqui-snackbar.module';
import { TquiQrcodeScannerModalProxyComponent } from '../../kit/media/scanner/tqui-qrcode-scanner-modal-proxy.component';
import { EpatrolService } from '../epatrol.service';
import { NoAccessCameraStartPatrolComponent } from '../no-access-camera/no-access-camera-start-patrol.component';
import type { PatrolLocationVo } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { StopBadgeComponent } from '../stop-badge/stop-badge.component';
import { StopPlaceComponent } from '../stop-badge/stop-place.component';

/** How much of the card before shows beside the one that is next. */
const PEEK = 35;

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Finds the checkpoint of a QR code: to choose a route by it, or to check in there. */
@Component({
  selector: 'patrol-qrcode-scanner',
  imports: [
    NoAccessCameraStartPatrolComponent,
    StopBadgeComponent,
    StopPlaceComponent,
    TquiDialogModule,
    TquiQrcodeScannerModalProxyComponent,
    TquiSnackbarModule,
    TranslatePipe,
  ],
  templateUrl: './patrol-qrcode-scanner.component.html',
  styleUrl: './patrol-qrcode-scanner.component.scss',
})
export class PatrolQrcodeScannerComponent {
  private readonly patrols = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly router = inject(Router);

  /** The Start Patrol page shows the scanner. */
  readonly isList = input(false);
  /** There: a code chooses a route. Otherwise it is a check-in. */
  readonly isAction = input(false);
  /** The page of the running patrol shows it. */
  readonly isOnPatrolPage = input(false);

  /** The user wants newer master data. */
  readonly dataUpdateClick = output();
  /** The id of the checkpoint by which a route is to be chosen. */
  readonly qrcodeIncludsRouteListInit = output<number>();
  /** The tab that the Start Patrol page is to show for it. */
  readonly setTabIndex = output<number>();
  /** The checkpoint in `checkPointId` is to be checked in. */
  readonly checkNfcStatus = output();
  readonly openViewChecklist = output<{ readonly checkNo: number }>();
  /** The user has closed the scanner of the running patrol, which comes back after a while. */
  readonly addListenInterval = output();

  private readonly scanner = viewChild.required(TquiQrcodeScannerModalProxyComponent);
  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  protected readonly state = signal<'scanning' | 'loading'>('scanning');
  protected readonly stops = signal<readonly PatrolLocationVo[]>([]);
  /** The stop that is expected, or the last one when none is. */
  protected readonly nowIndex = computed(() =>
    this.stops().findIndex(
      ({ patrolStatus }, index, { length }) =>
        patrolStatus === 'START' || patrolStatus === 'NEXT' || index === length - 1,
    ),
  );
  /** I18n key of a short warning. */
  protected readonly snackbarMessage = signal('');
  protected readonly errQrcodeDialog = signal(false);
  protected readonly noAccess = signal(false);
  /** Counts the openings and closings: an opening that was overtaken while it read comes to nothing. */
  private turn = 0;

  constructor() {
    afterRenderEffect(() => {
      const strip = this.strip()?.nativeElement;
      const card = strip?.children[this.nowIndex()] as HTMLElement | undefined;
      if (strip && card) strip.scrollLeft = card.offsetLeft - PEEK;
    });
  }

  async open(): Promise<void> {
    const turn = ++this.turn;
    this.patrols.clearAutoScanPapeParams();
    const [isAllowed, patrol] = await Promise.all([
      this.patrols.checkCameraPermission(),
      this.store.get('onPatrol'),
    ]);
    if (turn !== this.turn) return;
    this.noAccess.set(!isAllowed);
    if (!isAllowed) return;
    this.snackbarMessage.set('');
    this.state.set('scanning');
    this.stops.set(patrol?.patrolLocationVo ?? []);
    await this.scanner().presentModal();
  }

  isOpen(): boolean {
    return !!this.scanner().modal;
  }

  /** For a page that is left: the scanner would stay above the next one. */
  close(): void {
    this.turn++;
    this.noAccess.set(false);
    this.errQrcodeDialog.set(false);
    this.scanner().dismissModal();
  }

  /** The phone's own question was answered with no, or there is no camera. */
  protected refuse(): void {
    this.scanner().dismissModal();
    this.noAccess.set(true);
  }

  protected async handleResult(code: string): Promise<void> {
    const { modal } = this.scanner();
    this.state.set('loading');
    const [locationId] = await Promise.all([this.patrols.getPointLocationId(code, 'qrcode'), pause(1000)]);
    // The user has closed the scanner meanwhile, and may have opened it anew.
    if (modal !== this.scanner().modal) return;
    if (this.isAction()) this.chooseRoute(code, locationId);
    else if (locationId === undefined) await this.warn('EPATROL.QRCODE_NOT_ASSOCIATED_TO_LOCATION');
    else if (await this.isRepeated(code)) await this.warn('STARTPATROL.REPEAT_CHECKIN');
    else this.handleCheckin(code, locationId);
  }

  protected updateNow(): void {
    this.errQrcodeDialog.set(false);
    this.dataUpdateClick.emit();
  }

  protected viewChecklist(checkNo: number): void {
    this.patrols.backToScannerPage = true;
    this.scanner().dismissModal();
    if (this.isOnPatrolPage()) this.openViewChecklist.emit({ checkNo });
    else void this.router.navigateByUrl(`/admin/startPatrol/onPatrol?checkNo=${checkNo}`);
  }

  private chooseRoute(code: string, locationId: number | undefined): void {
    const isKnown = locationId !== undefined;
    this.patrols.lastQrcodeId = isKnown ? code : null;
    this.patrols.checkPointId = locationId ?? null;
    this.patrols.lastCheckinTime = null;
    this.scanner().dismissModal();
    if (!isKnown) return this.errQrcodeDialog.set(true);
    this.setTabIndex.emit(1);
    this.qrcodeIncludsRouteListInit.emit(locationId);
  }

  /** The same code soon after its check-in; whichever page that was on. */
  private async isRepeated(code: string): Promise<boolean> {
    const { lastQrcodeId, lastCheckinTime } = this.patrols;
    if (code !== lastQrcodeId || lastCheckinTime === null) return false;
    return this.store.isReadTwice(Date.now() - lastCheckinTime);
  }

  private handleCheckin(code: string, locationId: number): void {
    this.patrols.lastQrcodeId = code;
    this.patrols.lastCheckinTime = Date.now();
    this.patrols.checkPointId = locationId;
    this.scanner().dismissModal();
    if (this.isList()) void this.router.navigateByUrl('/admin/startPatrol/onPatrol');
    else this.checkNfcStatus.emit();
  }

  /** The scanner waits for the next code meanwhile. */
  private async warn(text: string): Promise<void> {
    this.state.set('scanning');
    this.snackbarMessage.set(text);
    await pause(1000);
    this.snackbarMessage.set('');
  }
}
