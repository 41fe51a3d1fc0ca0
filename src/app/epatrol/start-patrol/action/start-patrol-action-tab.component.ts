import { Component, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { OperationPipe } from '../../../core/permission/operation.pipe';
import { Network } from '../../../platform/network';
import { Nfc } from '../../../platform/nfc';
import { EpatrolService } from '../../epatrol.service';
import { KioskMode } from '../../kiosk/kiosk-mode';
import { KioskPages } from '../../kiosk/kiosk-pages.service';
import { fromMasterData } from '../../master-data/from-master-data';
import type { OnPatrol } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { UnsyncedPatrolService } from '../../unsynced-patrol.service';
import { PatrolUploadService } from '../../upload/patrol-upload.service';
import { DefectCategorySheetComponent } from './defect-category-sheet.component';

/** Where a guard shows the phone a checkpoint, by its tag or its QR code, and finds what else the device can do. */
@Component({
  selector: 'start-patrol-action-tab',
  imports: [DefectCategorySheetComponent, OperationPipe, TranslatePipe],
  templateUrl: './start-patrol-action-tab.component.html',
  styleUrl: './start-patrol-action-tab.component.scss',
})
export class StartPatrolActionTabComponent {
  private readonly store = inject(PatrolStore);
  private readonly patrols = inject(EpatrolService);
  private readonly unsynced = inject(UnsyncedPatrolService);
  private readonly kiosk = inject(KioskMode);
  private readonly pages = inject(KioskPages);
  private readonly network = inject(Network);
  private readonly router = inject(Router);
  protected readonly nfc = inject(Nfc);

  /** Nothing can be started before the master data have been downloaded. */
  readonly upateProgressStatus = input(false);
  /** Guards don't share the device. */
  readonly kioskModeShow = input(true);

  readonly setOnPatrolOpen = output<OnPatrol>();
  readonly openScannerModal = output();
  readonly kioskModeStart = output();
  readonly isUpdatingPatrolDataOpen = output();
  readonly showOfflinePageChange = output();

  private readonly routes = fromMasterData((store) => store.list('route'));
  /** What the routes on the device are walked by; both, as long as there are none. */
  protected readonly showType = computed(() => {
    const types = new Set(this.routes()?.map(({ checkPointType }) => checkPointType));
    return types.size === 1 ? [...types][0] : 'Or';
  });

  protected readonly unsyncCount = signal(0);
  protected readonly isUnsyncError = signal(false);
  /** The server is asked whether the site has a password. */
  protected readonly isAsking = signal(false);

  constructor() {
    inject(PatrolUploadService)
      .getMessage()
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.unsyncShowInit());
  }

  /** Counts what waits for the server; also at each visit of the page. */
  async unsyncShowInit(): Promise<void> {
    const [items, stopped] = await this.unsynced.rangData();
    this.unsyncCount.set(items.length);
    this.isUnsyncError.set(stopped);
  }

  protected async openModal(): Promise<void> {
    if (this.upateProgressStatus()) return this.isUpdatingPatrolDataOpen.emit();
    const running = await this.store.get('onPatrol');
    if (running) this.setOnPatrolOpen.emit(running);
    else this.openScannerModal.emit();
  }

  protected async startKioskMode(): Promise<void> {
    if (this.isAsking()) return;
    if (!this.network.online()) return this.showOfflinePageChange.emit();
    this.isAsking.set(true);
    const answer = await this.pages.ask(this.patrols.passwordExist());
    this.isAsking.set(false);
    if (!answer) return;
    if (!answer.data) return void this.router.navigateByUrl('/admin/startPatrol/startKioskMode');
    try {
      await this.kiosk.start();
    } catch (error) {
      console.error('The device could not be given to its guards', error);
      return this.patrols.showSnackbar('failed', 'ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED');
    }
    this.kioskModeStart.emit();
    await this.unsyncShowInit();
  }

  protected reportDefectClick(sheet: DefectCategorySheetComponent): void {
    if (this.network.online()) sheet.present();
    else this.showOfflinePageChange.emit();
  }

  protected chevronRightClick(): void {
    void this.router.navigateByUrl('/admin/unsyncedContent?index=2');
  }
}
