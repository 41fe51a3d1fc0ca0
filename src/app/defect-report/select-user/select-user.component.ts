import { Component, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { StaffSkeletonComponent } from '../../core/pieces/staff-skeleton.component';
import { TquiListEndComponent } from '../../kit/core/list-end/tqui-list-end.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiButtonToggleModule } from '../../kit/fields/button-toggle/tqui-button-toggle.module';
import { type Candidate, isGroup } from '../records/assignees';
import { AssigneeSearch } from './assignee-search';
import { CandidateRowComponent } from './candidate-row.component';

/** Finds somebody to follow up a report: a group or a user. It stands in a sheet, under the sheet's header. */
@Component({
  selector: 'app-select-user',
  imports: [
    CandidateRowComponent,
    ErrorPageComponent,
    SearchFieldComponent,
    StaffSkeletonComponent,
    TquiButtonToggleModule,
    TquiListEndComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './select-user.component.html',
  styleUrl: './select-user.component.scss',
})
export class SelectUserComponent {
  protected readonly search = inject(AssigneeSearch);

  readonly onSelected = output<Candidate>();

  protected readonly buttonToggles = [
    { key: 'GROUP', value: 'g' },
    { key: 'USER', value: 'u' },
  ] as const;

  /** Nobody would get the report. */
  protected isEmpty(candidate: Candidate): boolean {
    return isGroup(candidate) && !candidate.userCount;
  }

  protected choose(candidate: Candidate): void {
    this.search.selectUser.set(candidate);
    this.onSelected.emit(candidate);
  }
}
