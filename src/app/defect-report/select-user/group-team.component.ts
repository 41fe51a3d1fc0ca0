import { Component, computed, signal, viewChild } from '@angular/core';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import type { AssignedGroup } from '../records/defect-records';
import { CandidateRowComponent } from './candidate-row.component';

/** The sheet that tells who belongs to a group. */
@Component({
  selector: 'app-group-team',
  imports: [CandidateRowComponent, TquiModalSheetModule],
  template: `
    <tqui-modal-sheet cardClass="defect-sheet" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">{{
          group()?.name
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          @for (member of members(); track $index) {
            <app-candidate-row [candidate]="member" />
          }
        </tqui-modal-sheet-content>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styleUrl: '../sheets/sheet.scss',
  styles: `
    app-candidate-row {
      border-bottom: 1px solid var(--color-line);
    }
  `,
})
export class GroupTeamComponent {
  protected readonly sheet = viewChild.required(TquiModalSheetComponent);
  protected readonly group = signal<AssignedGroup | undefined>(undefined);
  protected readonly members = computed(() =>
    (this.group()?.assignedGroupUsers ?? []).map(({ user }, id) => ({ ...user, id, name: user.displayName })),
  );

  onPresent(group: AssignedGroup): void {
    this.group.set(group);
    this.sheet().present();
  }
}
