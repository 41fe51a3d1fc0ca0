import {
  afterNextRender,
  ChangeDetectorRef,
  Component,
  computed,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { type NavigationBehaviorOptions, Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { OperationCodeDirective } from '../../core/permission/operation-code.directive';
import { PersonComponent } from '../../core/pieces/person.component';
import { NavbarIcon } from '../../core/settings/enumerations';
import { ShellComponent } from '../../core/shell/shell.component';
import type { TagTouch } from '../../core/shell/tag-routing';
import { WayBack } from '../../core/pages/way-back';
import { Nfc } from '../../platform/nfc';
import { DraggingDirective } from '../add-photo/dragging.directive';
import { StartPatrolAddphotoComponent } from '../add-photo/start-patrol-addphoto.component';
import { PatrolViewChecklistComponent } from '../checklist/patrol-view-checklist.component';
import { EpatrolService } from '../epatrol.service';
import {
  NoAccessCameraStartPatrolComponent,
  type RefusedAccess,
} from '../no-access-camera/no-access-camera-start-patrol.component';
import type { PatroledRoute, PatrolLocationVo } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { PatrolQrcodeScannerComponent } from '../qrcode-scanner/patrol-qrcode-scanner.component';
import { RouteBuildingsComponent } from '../route-card/route-buildings.component';
import { CheckInFlow, type CheckInOutcome } from './check-in-flow';
import { CheckInListComponent } from './check-in-list.component';
import { EndDialogComponent } from './end-dialog.component';
import { ReasonSheetComponent } from './reason-sheet.component';
import { RunningPatrol } from './running-patrol';

/** Milliseconds. */
const BEFORE_END_DIALOG = 500;
const BEFORE_CHECKLIST = 350;
/** An end that is over at once would leave the guard in doubt. */
const END_AT_LEAST = 1000;

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Where a guard checks in, stop by stop, until the patrol ends. */
@Component({
  selector: 'on-patrol',
  imports: [
    CheckInListComponent,
    CustomButtonComponent,
    DraggingDirective,
    EndDialogComponent,
    IonHeader,
    NavbarComponent,
    NoAccessCameraStartPatrolComponent,
    OperationCodeDirective,
    PersonComponent,
    PatrolQrcodeScannerComponent,
    PatrolViewChecklistComponent,
    ReasonSheetComponent,
    RouteBuildingsComponent,
    StartPatrolAddphotoComponent,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  templateUrl: './on-patrol.component.html',
  styleUrl: './on-patrol.component.scss',
  host: { '(pointerdown)': 'service.resetEnterTime()' },
})
export class OnPatrolComponent {
  private readonly injector = inject(Injector);
  private readonly view = inject(ChangeDetectorRef);
  private readonly router = inject(Router);
  private readonly store = inject(PatrolStore);
  private readonly checkIns = inject(CheckInFlow);
  private readonly wayBack = inject(WayBack);
  protected readonly nfc = inject(Nfc);
  protected readonly service = inject(EpatrolService);
  protected readonly running = inject(RunningPatrol);

  private readonly list = viewChild(CheckInListComponent);
  private readonly remarkDialog = viewChild.required(ReasonSheetComponent);
  private readonly checklistViewer = viewChild.required(PatrolViewChecklistComponent);
  private readonly qrcodeScanner = viewChild.required(PatrolQrcodeScannerComponent);
  private lastStep: Promise<unknown> = Promise.resolve();

  protected readonly closeIcon = NavbarIcon.Close;
  protected readonly checkPointType = computed(() => this.running.patrol()?.checkPointType);
  protected readonly defectNum = signal(0);
  protected readonly isEndOpen = signal(false);
  /** The end is being stored: until then the page can't be left. */
  readonly endLoading = signal(false);
  /** The user is on this page; its button for photos is made anew each time. */
  protected readonly addphotoShow = signal(false);
  /** What the phone keeps from the app, while the page says so. */
  protected readonly chooseType = signal<RefusedAccess | undefined>(undefined);
  /** Lies over the page while another one is about to open. */
  protected readonly showMask = signal(false);

  constructor() {
    onVisit({
      address: '/admin/startPatrol/onPatrol',
      exact: true,
      enter: () => this.init(),
      follow: [[inject(ShellComponent).onPatrol, (tag) => this.touchTag(tag)]],
      leave: () => {
        this.addphotoShow.set(false);
        this.chooseType.set(undefined);
        this.qrcodeScanner().close();
        this.closeDialog();
        // A page that is left isn't drawn again by itself, and its photos would stay above the next one.
        this.view.detectChanges();
      },
    });
  }

  private init(): void {
    this.addphotoShow.set(true);
    this.inTurn(async (record) => {
      await this.getDataReport();
      // The app was closed while the patrol ended.
      if (record?.status !== 'IP') return this.showSummary(await this.running.end());
      this.scrollToNowIndex();
      const outcome = await this.checkIns.resume();
      if (outcome) return this.goOn(outcome);
      this.addListenInterval();
      const checkNo = this.router.parseUrl(this.router.url).queryParamMap.get('checkNo');
      if (checkNo !== null) this.openViewChecklist({ checkNo: Number(checkNo) });
    });
    const { touchedTag } = this.service;
    this.service.touchedTag = null;
    if (touchedTag) this.touchTag(touchedTag, true);
  }

  private touchTag(tag: TagTouch, isFromList = false): void {
    this.inTurn(async (record) => {
      // The tag before has opened a checklist, beside which no other counts.
      if (record?.status !== 'IP' || this.router.url.includes('/checkinChecklist')) return;
      this.service.isFromList = isFromList;
      this.closeDialog();
      await this.goOn(await this.checkIns.touchTag(tag));
    });
  }

  /** The scanner has found a checkpoint. */
  protected checkNfcStatus(): void {
    this.inTurn(async () => this.goOn(await this.checkIns.resume()));
  }

  /**
   * One step after another, each on the patrol as it is stored, since what a check-in means depends on those before it,
   * also in another window. One that fails says so.
   */
  private inTurn(step: (record: PatroledRoute | undefined) => Promise<unknown>): void {
    const onStored = async () => {
      const record = await this.running.open();
      if (this.running.patrol()) return step(record);
      this.endLoading.set(false);
      return this.addphotoShow() && this.leaveFor('');
    };
    this.lastStep = this.lastStep.then(onStored).catch((failure: unknown) => {
      console.error('A step of the patrol', failure);
      this.checkIns.allowAgain();
      this.service.showSnackbar('failed', 'ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED');
      // The question about the end stays, for another try.
      if (!this.isEndOpen()) this.addListenInterval();
    });
  }

  private async goOn(outcome: CheckInOutcome): Promise<void> {
    if (outcome === 'checklist') return this.openChecklist();
    if (!outcome) return;
    this.service.isFromList = false;
    this.scrollToNowIndex();
    this.service.showSnackbar('success', 'STARTPATROL.CHECKIN_LOCATIONS_COMPLATED');
    if (outcome === 'next') return this.addListenInterval();
    setTimeout(() => this.clickEnd(), BEFORE_END_DIALOG);
  }

  private scrollToNowIndex(): void {
    afterNextRender(() => this.list()?.scrollToNowIndex(), { injector: this.injector });
  }

  private async openChecklist(): Promise<void> {
    this.closeDialog();
    if (this.service.isFromList) {
      // This page is still sliding in.
      this.showMask.set(true);
      await pause(BEFORE_CHECKLIST);
      this.showMask.set(false);
    }
    if (this.addphotoShow()) await this.go('/checkinChecklist');
  }

  private async getDataReport(): Promise<void> {
    const id = this.running.patrol()?.uuid;
    const defects = (await this.store.list('defectList')).filter(({ startId }) => startId === id);
    this.service.defectListData = defects;
    this.defectNum.set(defects.length);
  }

  // The QR scanner, which comes back by itself

  protected addListenInterval(): void {
    if (this.addphotoShow()) void this.service.listenAutoScanPage(() => this.openQrcodeScanner());
  }

  protected openQrcodeScanner(): void {
    if (!this.addphotoShow() || this.checkPointType() !== 'QRCode')
      return this.service.clearAutoScanPapeParams();
    this.closeDialog();
    void this.qrcodeScanner().open();
  }

  // What opens over the page

  protected openViewChecklist(which: number | { readonly checkNo: number }): void {
    this.service.clearAutoScanPapeParams();
    if (typeof which === 'number') this.service.backToScannerPage = false;
    void this.checklistViewer().openModal(typeof which === 'number' ? which : which.checkNo);
  }

  protected openRemark(stop: PatrolLocationVo): void {
    this.service.clearAutoScanPapeParams();
    this.remarkDialog().open(stop);
  }

  protected closeNoAccess(): void {
    this.chooseType.set(undefined);
    this.addListenInterval();
  }

  private closeDialog(): void {
    this.remarkDialog().dismiss();
    this.isEndOpen.set(false);
    this.service.clearAutoScanPapeParams();
  }

  // The end

  protected clickEnd(): void {
    // The second tap on what has just led away
    if (!this.addphotoShow()) return;
    this.service.clearAutoScanPapeParams();
    this.isEndOpen.set(true);
  }

  protected cancelEnd(): void {
    this.isEndOpen.set(false);
    this.addListenInterval();
  }

  protected endPatrol(): void {
    this.endLoading.set(true);
    this.service.clearAutoScanPapeParams();
    this.inTurn(async () => {
      const record = await Promise.all([this.running.end(), pause(END_AT_LEAST)])
        .then(([record]) => record)
        .finally(() => this.endLoading.set(false));
      await this.showSummary(record);
    });
  }

  private async showSummary(record: PatroledRoute | undefined): Promise<void> {
    this.service.patrolDetail = record ?? {};
    this.checkIns.allowAgain();
    await this.leaveFor(record ? '/patrolDetail' : '');
    this.running.forget();
  }

  // Other pages

  protected back(): void {
    void this.wayBack.up();
  }

  protected changeTo(): void {
    void this.go('/defectReportList');
  }

  private go(page: string, extras?: NavigationBehaviorOptions): Promise<boolean> {
    return this.router.navigateByUrl(`/admin/startPatrol${page}`, extras);
  }

  /** In its place: the home page leads here as well, and nobody expects to come back from there. */
  private leaveFor(page: string): Promise<boolean> {
    return this.go(page, { replaceUrl: true });
  }
}
