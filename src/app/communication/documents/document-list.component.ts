import { Component, input, output } from '@angular/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CardSkeletonComponent } from '../../core/pieces/card-skeleton.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { Query } from '../../core/requests/api';
import type { Gesture } from '../../core/requests/paged-list';
import type { CommunicationDocument } from './communication-document';
import { DocumentCardComponent } from './document-card.component';
import type { DocumentList } from './document-list';

/** The content of one tab. */
@Component({
  selector: 'app-document-list',
  imports: [CardListComponent, DocumentCardComponent, CardSkeletonComponent, ErrorPageComponent],
  template: `
    @if (list().isLoading()) {
      <app-card-skeleton [shape]="[[30], [85], [20, 20]]" />
    } @else if (list().failure(); as failure) {
      <app-error-page [info]="failure" (onBtnClick)="retry.emit()" />
    } @else {
      <app-card-list
        [itemDataList]="list().documents()"
        [isLoadMore]="list().isGrowing()"
        [isCutShort]="list().isCutShort()"
        [itemTemplate]="card"
        (onScrollEnd)="list().more()"
        (onRefresh)="pulled.emit(gestureOf($event))"
      >
        <div vir-custom-foot class="foot">
          @if (!list().documents().length) {
            <app-error-page [errorCode]="isSearch() ? 'noSearchData' : 'noData'" />
          }
        </div>
      </app-card-list>
    }
    <ng-template #card let-document>
      <app-document-card [item]="document" (onDetailClick)="opened.emit($event)" />
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
      padding-top: var(--space-3);

      > * {
        flex: 1;
        min-height: 0;
      }
    }

    // Room for a button that floats over the last card
    .foot {
      min-height: var(--button-room, 0);

      app-error-page {
        height: 70vh;
      }
    }
  `,
})
export class DocumentListComponent {
  readonly list = input.required<DocumentList<Query>>();
  /** Nothing was found, rather than published. */
  readonly isSearch = input(false);

  readonly opened = output<CommunicationDocument>();
  readonly pulled = output<Gesture>();
  readonly retry = output();

  protected gestureOf(pull: Event): Gesture {
    return pull.target as unknown as Gesture;
  }
}
