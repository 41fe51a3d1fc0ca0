import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { DetailCardComponent } from '../../core/pieces/detail-card.component';
import { PersonComponent } from '../../core/pieces/person.component';
import type { AssignedGroup, DefectReport } from '../records/defect-records';

/** Who follows the report up: a user or a group. */
@Component({
  selector: 'app-assignee-card',
  imports: [CustomButtonComponent, DetailCardComponent, PersonComponent, TranslatePipe],
  template: `
    <app-detail-card icon="person" title="DEFECT_REPORT.FOLLOW_UP_BY">
      @if (mayPass()) {
        <app-custom-button
          cardAction
          btnText="DEFECT_REPORT.PASS_TO"
          btnClass="text-icon-btn"
          iconImg="defect-report/person_pass"
          [disable]="isLocked()"
          (btnClick)="passTo.emit()"
        />
      }
      @if (report().followUpByName) {
        <app-person [name]="report().followUpByName" />
      } @else if (report().assignedGroup; as group) {
        <div class="group">
          <span class="material-icons-outlined" aria-hidden="true">people</span>
          <div>
            <p>{{ group.name }}</p>
            @if (group.assignedGroupUsers?.length; as number) {
              <button type="button" class="link" (click)="viewUsers.emit(group)">
                {{ 'DEFECT_REPORT.VIEW_USERS' | translate: { number } }}
              </button>
            } @else {
              <button type="button" class="link nobody" (click)="viewNobody.emit()">
                <span class="material-icons-outlined" aria-hidden="true">error_outline</span>
                {{ 'DEFECT_REPORT.NUMBER_ACTIVE_USER' | translate: { number: 0 } }}
              </button>
            }
          </div>
        </div>
      } @else {
        -
      }
    </app-detail-card>
  `,
  styleUrl: './fields.scss',
  styles: `
    .group {
      display: flex;
      gap: var(--space-2);
      font-size: var(--text-l);
    }

    .link {
      margin: 0;
      font-size: var(--text-m);
    }

    .nobody {
      display: flex;
      gap: var(--space-1);
      align-items: center;

      &,
      .material-icons-outlined {
        color: var(--color-red);
      }
    }
  `,
})
export class AssigneeCardComponent {
  readonly report = input.required<DefectReport>();
  readonly mayPass = input.required<boolean>();
  /** Nothing can be changed for the moment. */
  readonly isLocked = input.required<boolean>();

  readonly passTo = output();
  readonly viewUsers = output<AssignedGroup>();
  /** Nobody in the group is active. */
  readonly viewNobody = output();
}
