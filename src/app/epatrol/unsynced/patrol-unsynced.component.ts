import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { UserService } from '../../core/session/user.service';
import { RouteBuildingsComponent } from '../route-card/route-buildings.component';
import { patrolledBy } from '../patrol-texts';
import type { UnsyncedPatrolItem } from '../unsynced-patrol-items';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { UnsyncedItemComponent } from '../../core/unsynced-item/unsynced-item.component';
import { itemTexts, routeTitle } from './patrol-item-texts';
import { PatrolRemoval, type RemovableItem } from './patrol-removal';
import { PatrolpopUnsyncedComponent } from './patrolpop-unsynced.component';

/** What patrols have left on this device for the server. */
@Component({
  selector: 'patrol-unsynced',
  imports: [
    CardListComponent,
    PatrolpopUnsyncedComponent,
    RouteBuildingsComponent,
    TquiButtonModule,
    TquiDialogModule,
    TranslatePipe,
    UnsyncedItemComponent,
  ],
  templateUrl: './patrol-unsynced.component.html',
  styleUrls: ['./patrol-unsynced.component.scss', '../../core/dialog/notice.scss'],
})
export class PatrolUnsyncedComponent {
  private readonly user = inject(UserService);
  private readonly removal = inject(PatrolRemoval);
  private readonly dialogs = inject(CustomDialogService);
  private readonly patrolpopUnsynced = viewChild.required(PatrolpopUnsyncedComponent);

  readonly contentList = input.required<readonly UnsyncedPatrolItem[]>();
  /** Whether items may be removed here at all; not on a shared patrol device. */
  readonly unsyncShow = input(true);

  /** The stored lists may have changed. */
  readonly removeItem = output();
  /** The page completes the refresher. */
  readonly onRefresh = output<CustomEvent>();

  /** The item whose removal is to be confirmed. */
  protected readonly delData = signal<RemovableItem | undefined>(undefined);
  protected readonly mayRemove = computed(
    () => this.unsyncShow() && this.user.hasPermission('OVK_OP:dUnsynedCon'),
  );
  protected readonly isRemovable = isRemovable;
  protected readonly itemTexts = itemTexts;
  protected readonly patrolledBy = patrolledBy;
  protected readonly routeTitle = routeTitle;

  /** The page is left: nothing of it stays over the next one. */
  close(): void {
    this.patrolpopUnsynced().closePatrolPop();
    this.delData.set(undefined);
  }

  protected openModal(item: UnsyncedPatrolItem): void {
    this.patrolpopUnsynced().showNameData(item);
  }

  protected removeBtn(item: UnsyncedPatrolItem): void {
    if (isRemovable(item)) this.delData.set(item);
  }

  protected async confirmDelete(): Promise<void> {
    const item = this.delData();
    if (!item) return;
    try {
      if (!(await this.removal.remove(item))) this.warn('STARTPATROL.REMOVER_INFO');
    } catch {
      this.warn('ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED');
    }
    this.delData.set(undefined);
    this.removeItem.emit();
  }

  private warn(text: string): void {
    this.dialogs.showSnackbar(text, 'warning', { containerClass: 'defect-details-snackbar' });
  }
}

function isRemovable(item: UnsyncedPatrolItem): item is RemovableItem {
  return item.showName !== 'patrol' || !item.nowName;
}
