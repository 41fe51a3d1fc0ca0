import { inject, Service } from '@angular/core';
import { filter, interval } from 'rxjs';
import { dayjs } from '../core/date/dayjs';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { CodeTables } from '../core/session/code-tables';
import { UserService } from '../core/session/user.service';
import { CustomStorage } from '../core/storage/custom-storage';
import type { StorageEntry } from '../core/storage/storage-entry';
import { addWatermark } from '../core/photos/watermark';
import { handleDefectTypeIcon } from '../defect-report/records/defect-type-icon';
import type { SnackbarType } from '../kit/core/snackbar/snackbar-data';
import { AppLifecycle } from '../platform/app-lifecycle';
import { Camera } from '../platform/camera';
import { readAsDataUrl } from '../platform/file-input';
import { BetweenPages } from './between-pages';
import { checklistOf } from './checklist/checklists';
import { getImgSize } from './patrol-defect/patrol-pictures';
import { ScannerCountdown } from './qrcode-scanner/scanner-countdown';
import { type KioskSite, KioskSession, type NewKioskPassword } from './kiosk/kiosk-session';
import { MasterDataUpdate } from './master-data/master-data-update';
import type { PatrolCheckTask, PatrolDefectForm, PatrolSite } from './patrol-data';
import { typeTableOf } from './patrol-defect/defect-category';
import { PatrolStore } from './patrol-store';

/** Milliseconds after which the app looks whether a new day asks for newer master data. */
const BETWEEN_LOOKS = 5 * 60_000;

/** What patrol screens need of the device and of each other. Each part has a file of its own in this folder. */
@Service()
export class EpatrolService extends BetweenPages {
  private readonly storage = inject(CustomStorage);
  private readonly store = inject(PatrolStore);
  private readonly tables = inject(CodeTables);
  private readonly user = inject(UserService);
  private readonly camera = inject(Camera);
  private readonly dialogs = inject(CustomDialogService);
  private readonly countdown = inject(ScannerCountdown);
  private readonly kiosk = inject(KioskSession);
  private readonly data = inject(MasterDataUpdate);

  /** A tag was read: the next master-data check only clears the flag. */
  isNfcEvent = false;

  constructor() {
    super();
    inject(AppLifecycle).resumed.subscribe(() => void this.initDownloadOrUpdate());
    // A tablet whose screen stays on is never resumed, and its tags say nothing about the next day's data.
    interval(BETWEEN_LOOKS)
      .pipe(filter(() => !this.data.isOfToday()))
      .subscribe(() => {
        // Nobody may have been there to read yesterday's notice.
        this.data.releaseHeld();
        void this.bringUpToDate();
      });
  }

  /** A stored value with the time of its writing, by its whole key. `PatrolStore` knows the types of the values. */
  get<T>(key: string): Promise<StorageEntry<T> | undefined> {
    return this.storage.getEntry(key);
  }

  // Master data. The flags follow changes when a template or a computed value reads them.

  get isDownloadProcessing(): boolean {
    return this.data.isDownloadProcessing;
  }

  get inChecking(): boolean {
    return this.data.inChecking;
  }

  get inDownloading(): boolean {
    return this.data.inDownloading;
  }

  /** Patrols wait for the download under way. */
  get isAwaited(): boolean {
    return this.data.isAwaited;
  }

  get downloadErrorType() {
    return this.data.downloadErrorType;
  }

  getMessage() {
    return this.data.messages.asObservable();
  }

  /** After a sign-in and whenever the app is opened again: brings the master data up to date. */
  async initDownloadOrUpdate(): Promise<void> {
    if (this.isNfcEvent) {
      this.isNfcEvent = false;
      return;
    }
    await this.bringUpToDate();
  }

  private async bringUpToDate(): Promise<void> {
    if (!this.user.hasPermission('OVK_OP:sPatrol') || !(await this.kiosk.isSignedIn())) return;
    if (await this.store.get('onPatrol')) return;
    const isFirst = !(await this.store.get('checkPatrolMaster'));
    if (this.isDownloadProcessing) return;
    await (isFirst ? this.data.downloadAllFirst() : this.data.checkUpdate(true));
  }

  checkUpdate(automatic?: boolean): Promise<void> {
    return this.data.checkUpdate(automatic);
  }

  startDownloadUpdate(): Promise<void> {
    return this.data.startDownloadUpdate();
  }

  /** Settles once no master data are being stored. */
  whenStored(): Promise<void> {
    return this.data.whenStored();
  }

  endDownloadProgress(): void {
    this.data.endDownloadProgress();
  }

  /** For the Start Patrol page on entry and before its own check: frees a run that has waited for it in vain. */
  releaseHeld(): void {
    this.data.releaseHeld();
  }

  // Photos

  readonly getImgSize = getImgSize;

  /** Whether the phone's settings let the app use the camera, or with false the photo library. */
  async checkCameraPermission(forCamera = true): Promise<boolean> {
    return (await this.camera.permission(forCamera ? 'camera' : 'photos')) !== 'denied';
  }

  async watermarking(photo: Blob, text: string): Promise<string> {
    return readAsDataUrl(await addWatermark(photo, text, 0.7));
  }

  /** A name for a new photo: photos are uploaded by it, so no two may share one. */
  getfileName(): string {
    return `${crypto.randomUUID()}.jpeg`;
  }

  // The running patrol and its stops

  /** A patrol is being started: nothing may be taken off the patrol list, and the master data stay as they are. */
  get isOpenStartRoute(): boolean {
    return this.data.isStarting.value;
  }

  set isOpenStartRoute(isOpen: boolean) {
    this.data.isStarting.next(isOpen);
  }

  async isPatrolling(): Promise<boolean> {
    return !!(await this.store.get('onPatrol'));
  }

  async setSingleCheckTask(stopId: number): Promise<readonly PatrolCheckTask[] | undefined> {
    return checklistOf(stopId, await this.store.list('routeCheckList'));
  }

  /** The id of the checkpoint to which a tag or a QR code belongs. */
  async getPointLocationId(code: string, kind: 'nfc' | 'qrcode'): Promise<number | undefined> {
    const found =
      kind === 'qrcode'
        ? (await this.store.list('locationQrcode')).find(({ qrCodeId }) => qrCodeId === code)
        : (await this.store.list('locationNfc')).find(({ tagId }) => tagId === code);
    return found?.patrolLocationId;
  }

  /** Today's entries of the list of ended patrols. */
  async updateDeletedRoute(): Promise<string[]> {
    const today = dayjs().format('DD_MM_YYYY');
    return (await this.store.list('deletedRouteIds')).filter((id) => id.split('-')[1] === today);
  }

  // The way back to the QR scanner

  listenAutoScanPage(whenOver: () => void): Promise<void> {
    return this.countdown.start(whenOver);
  }

  resetEnterTime(): void {
    this.countdown.touch();
  }

  clearAutoScanPapeParams(): void {
    this.countdown.stop();
  }

  // Shared devices

  readonly refreshTokenMeth = () => this.kiosk.refreshTokenMeth();
  readonly passwordExist = () => this.kiosk.passwordExist();
  readonly passwordSiteGet = () => this.kiosk.passwordSiteGet();
  readonly siteExist = (siteCode: string) => this.kiosk.siteExist(siteCode);
  readonly passwordAddUser = (site: KioskSite) => this.kiosk.passwordAddUser(site);
  readonly passwordUpdate = (site: NewKioskPassword) => this.kiosk.passwordUpdate(site);
  readonly passwordMatch = (password: string) => this.kiosk.passwordMatch(password);

  // What screens show

  showSnackbar(type: SnackbarType, message: string): void {
    this.dialogs.showSnackbar(message, type, { duration: 1000 });
  }

  /** The icon of a defect's type; empty for a type that its table doesn't hold. */
  findDefectIcon(
    site: PatrolSite | null | undefined,
    type: string | undefined,
    { defectCategory }: Pick<PatrolDefectForm, 'defectCategory'>,
  ): string {
    if (!site || !type) return '';
    const table = typeTableOf({ defectCategory, siteId: site });
    const isKnown = this.tables.activeCodeDesc().some(({ code, value }) => code === table && value === type);
    return isKnown ? handleDefectTypeIcon(type) : '';
  }
}
