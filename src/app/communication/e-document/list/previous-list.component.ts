import { Component, input, type TemplateRef } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import type { Gesture } from '../../../core/requests/paged-list';
import type { EDocument } from '../../e-document';
import type { EDocumentList } from './e-document-list';

/** The rows of a page below its own content, which stays while they load, fail or are none. */
@Component({
  selector: 'app-pervious-list',
  imports: [CardListComponent, ErrorPageComponent, TranslatePipe],
  template: `
    <app-card-list
      [itemDataList]="rows()"
      [isLoadMore]="list().isGrowing()"
      [isCutShort]="list().isCutShort()"
      [itemTemplate]="card()"
      (onRefresh)="list().refresh(gestureOf($event))"
      (onScrollEnd)="list().more()"
    >
      <div vir-custom-head><ng-content /></div>
      <div vir-custom-foot>
        @if (list().isLoading()) {
          <div class="skeleton" aria-hidden="true">
            @for (row of [1, 2, 3, 4, 5, 6]; track row) {
              <span class="skeleton__bar"></span>
            }
          </div>
        } @else if (list().failure(); as failure) {
          <app-error-page [info]="failure" (onBtnClick)="list().load()" />
        } @else if (!rows().length) {
          @if (isSearch()) {
            <app-error-page errorCode="noResultsMatch" />
          } @else {
            <p>{{ emptyText() | translate }}</p>
          }
        }
      </div>
    </app-card-list>
  `,
  styles: `
    :host {
      display: flex;
    }

    app-card-list {
      flex: 1;
    }

    .skeleton__bar {
      height: 56px;
      margin: 0 var(--space-4) var(--space-2);
      border-radius: var(--radius-2);
    }

    p {
      margin: 0 var(--space-4);
      padding: var(--space-4);
      color: var(--color-ink-muted);
      font-size: var(--text-m);
      background: var(--color-paper);
      border-radius: var(--radius-2);
    }
  `,
})
export class PerviousListComponent<Row extends EDocument> {
  readonly list = input.required<EDocumentList<Row>>();
  /** Those of the list that stand below the page's own content. */
  readonly rows = input.required<readonly Row[]>();
  readonly card = input.required<TemplateRef<{ $implicit: Row }>>();
  /** I18n key. */
  readonly emptyText = input.required<string>();
  readonly isSearch = input(false);

  protected gestureOf(pull: Event): Gesture {
    return pull.target as unknown as Gesture;
  }
}
