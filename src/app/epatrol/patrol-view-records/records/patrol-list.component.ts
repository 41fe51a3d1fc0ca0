import { Component, inject, input, viewChild } from '@angular/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import type { ApiError } from '../../../core/requests/api-error';
import { Network } from '../../../platform/network';
import type { PatrolPages } from './patrol-pages';
import { PatrolRecordCardComponent } from './patrol-record-card.component';
import { PatrolRecordsSkeletonComponent } from './patrol-records-skeleton.component';
import type { ShowType } from './record-filters';

/** The patrols of a column or of the whole list, or what stands in their place. */
@Component({
  selector: 'app-patrol-list',
  imports: [CardListComponent, ErrorPageComponent, PatrolRecordCardComponent, PatrolRecordsSkeletonComponent],
  template: `
    @let list = pages();
    @if (list.rows().length) {
      <app-card-list
        [itemDataList]="list.rows()"
        [isLoadMore]="list.isGrowing()"
        [isCutShort]="list.isCutShort()"
        [itemTemplate]="card"
        (onScrollEnd)="list.more()"
        (onRefresh)="refresh($event)"
      />
    } @else if (list.isLoading()) {
      <patrol-records-Skeleton [istype]="istype()" />
    } @else {
      <app-error-page
        [info]="list.failure()"
        [errorCode]="isSearched() ? 'noResultsMatch' : 'noPatrolRecords'"
        (onBtnClick)="list.again()"
      />
    }
    <ng-template #card let-patrol>
      <app-Card [allDatalist]="patrol" [istype]="istype()" />
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 0;
    }

    :host > * {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class PatrolListComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly network = inject(Network);
  private readonly cardList = viewChild(CardListComponent);

  readonly pages = input.required<PatrolPages>();
  readonly istype = input.required<ShowType>();
  /** An empty list then says that nothing matches. */
  readonly isSearched = input(false);

  protected async refresh({ target }: Event): Promise<void> {
    const refresher = target as HTMLIonRefresherElement;
    if (!this.network.online()) return void refresher.complete();
    try {
      await this.pages().again(refresher);
      this.cardList()?.reset();
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
  }
}
