import { computed, inject, injectAsync, onIdle, Service, signal } from '@angular/core';
import { Router } from '@angular/router';
import { filter } from 'rxjs';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { syncFailureDialog } from '../dialog/sync-failure-dialog';

/** Notices when offline changes have stopped going out, and says so. */
@Service()
export class UnsyncedContent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  /** The first page goes before. */
  private readonly spareTime = onIdle();
  private readonly workOrders = injectAsync(() =>
    import('../../work-order/work-order.service').then((m) => m.WorkOrderService),
  );
  private readonly patrols = injectAsync(() =>
    import('../../epatrol/unsynced-patrol.service').then((m) => m.UnsyncedPatrolService),
  );
  private readonly patrolSender = injectAsync(() =>
    import('../../epatrol/upload/patrol-upload.service').then((m) => m.PatrolUploadService),
  );

  private readonly workOrderUnsynced = signal(false);
  private readonly patrolUnsynced = signal(false);
  readonly unsyncedError = computed(() => this.workOrderUnsynced() || this.patrolUnsynced());

  constructor() {
    void this.follow();
  }

  async initUnsyncList(): Promise<void> {
    await this.spareTime;
    const workOrders = await this.workOrders();
    const queue = await workOrders.getUnsyncContent();
    const [, patrolStopped] = await (await this.patrols()).rangData();
    // Nothing is sent past a head that has used up its tries.
    this.workOrderUnsynced.set(!!queue?.length && queue[0].retryCount > workOrders.syncParams.retryCount);
    this.patrolUnsynced.set(patrolStopped);
  }

  /** Shows the way to what hasn't been sent, if something has stopped and the user isn't there, or on the way, already. */
  checkUnsyncListStatus(): void {
    const address = this.router.currentNavigation()?.extractedUrl.toString() ?? this.router.url;
    if (!this.unsyncedError() || address.startsWith('/admin/unsyncedContent')) return;
    const index = this.workOrderUnsynced() ? 1 : 2;
    this.dialogs.show(
      syncFailureDialog(
        () => this.dialogs.close(),
        () => this.router.navigate(['/admin/unsyncedContent'], { queryParams: { index } }),
      ),
    );
  }

  private async follow(): Promise<void> {
    await this.spareTime;
    const refresh = () => void this.initUnsyncList();
    (await this.workOrders()).onUnsyncContentChange.subscribe(refresh);
    (await this.patrolSender())
      .getMessage()
      .pipe(filter(({ type }) => type === 'retryUploadComplete'))
      .subscribe(refresh);
  }
}
