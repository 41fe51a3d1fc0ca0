import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import { TquiInputFieldModule } from '../../../kit/fields/input-field/tqui-input-field.module';
import type { StaffInfo } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';

/** Asks on a shared device who is about to patrol. The page opens and closes it. */
@Component({
  selector: 'app-start-patrol-staff-name',
  imports: [TquiDialogModule, TquiInputFieldModule, TranslatePipe],
  template: `
    <tqui-dialog width="320px" [isOpen]="patrolStaffShow()">
      <tqui-dialog-header>{{
        'STARTPATROL.START_PATROL_ROUTE' | translate: { route: '' }
      }}</tqui-dialog-header>
      <tqui-dialog-content>
        @if (patrolStaffShow()) {
          @let required = 'COMMON.FIELD_REQUIRED' | translate;
          <p>{{ 'STARTPATROL.PLEASE_FILL_OUT' | translate }}</p>
          <tqui-input-field
            #staffName
            type="text"
            [maxlength]="20"
            [label]="'DEFECT_REPORT.STAFF_NAME' | translate"
            [errorMessage]="isTried() && !staffName.value().trim() ? required : ''"
            (keyup.enter)="staffName.blur()"
          />
          <tqui-input-field
            #staffNumb
            type="text"
            [maxlength]="20"
            [label]="'DEFECT_REPORT.STAFF_NO' | translate"
            [errorMessage]="isTried() && !staffNumb.value().trim() ? required : ''"
            (keyup.enter)="staffNumb.blur()"
          />
          <div class="buttons">
            <tqui-dialog-button (buttonClick)="patrolStaffShowCancel.emit()">{{
              'COMMON.CANCEL' | translate
            }}</tqui-dialog-button>
            <tqui-dialog-button
              type="primary"
              (buttonClick)="startPatrolClick({ staffName: staffName.value(), staffNumb: staffNumb.value() })"
              >{{ 'EPATROL.START_PATROL' | translate }}</tqui-dialog-button
            >
          </div>
        }
      </tqui-dialog-content>
    </tqui-dialog>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
      color: var(--color-ink-muted);
      font-size: var(--text-m);
    }

    .buttons {
      display: flex;
      gap: var(--space-2);
      justify-content: flex-end;
      padding-block: var(--space-4);
    }
  `,
})
export class StartPatrolStaffNameComponent {
  private readonly store = inject(PatrolStore);
  private readonly dialogs = inject(CustomDialogService);

  readonly patrolStaffShow = input(false);
  /** Who patrols is stored. */
  readonly patrolStaffShowChange = output();
  readonly patrolStaffShowCancel = output();

  /** With a field left empty. */
  protected readonly isTried = linkedSignal({ source: this.patrolStaffShow, computation: () => false });

  protected async startPatrolClick(staff: StaffInfo): Promise<void> {
    this.isTried.set(true);
    if (!staff.staffName.trim() || !staff.staffNumb.trim()) return;
    try {
      await this.store.set('staffInfo', staff);
      this.patrolStaffShowChange.emit();
    } catch {
      this.dialogs.showSnackbar('ERROR_PAGE.SORRY_SYSTEM_ERROR_OCCURRED', 'failed');
    }
  }
}
