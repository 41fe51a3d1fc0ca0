import { Component, inject, output } from '@angular/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { DefectCardComponent } from '../card/defect-card.component';
import { DefectListSkeletonComponent } from '../list/defect-list-skeleton.component';
import type { DefectListView } from '../records/defect-records';
import { SimilarList } from './similar-list';

/** The reports of a `SimilarList`, to choose one. */
@Component({
  selector: 'app-similar-list',
  imports: [DefectCardComponent, DefectListSkeletonComponent, ErrorPageComponent],
  template: `
    @if (list.request.failure(); as failure) {
      <app-error-page [info]="failure" (onBtnClick)="list.load()" />
    } @else {
      @for (report of list.reports(); track report.id) {
        <app-defect-card [itemData]="report" (onClickItemChange)="chosen.emit($event)" />
      } @empty {
        @if (list.request.busy()) {
          <app-skeleton />
        } @else {
          <app-error-page errorCode="noResultsMatch" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    app-error-page {
      height: auto;
    }
  `,
})
export class SimilarListComponent {
  protected readonly list = inject(SimilarList);

  readonly chosen = output<DefectListView>();
}
