import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { FormFieldComponent } from '../form-field/form-field.component';
import { ReporterForm } from './reporter-form';

/** The step that asks who reports. */
@Component({
  selector: 'app-information',
  imports: [FormFieldComponent, TranslatePipe],
  template: `
    <h2>
      <span class="material-icons-outlined" aria-hidden="true">person_outline</span>
      {{ 'DEFECT_REPORT.YOUR_INFORMATION' | translate }}
    </h2>
    <section>
      <div class="name">
        <span class="avatar" aria-hidden="true" [style.background]="initials() ? color() : null">
          @if (initials(); as initials) {
            {{ initials }}
          } @else {
            <span class="material-icons-outlined">person_outline</span>
          }
        </span>
        <app-form-field [createField]="reporter.staffName" />
      </div>
      <div class="pair">
        <app-form-field [createField]="reporter.staffNo" />
        <app-form-field [createField]="reporter.contactNo" />
      </div>
      <app-form-field [createField]="reporter.email" />
      @if (isNearMiss() && !reporter.email.errMsg()) {
        <p class="tip">{{ 'DEFECT_REPORT.EMAIL_NOTIF' | translate }}</p>
      }
      <app-form-field [createField]="reporter.mo" (onValueChange)="reporter.pick($event.key)" />
      <app-form-field [createField]="reporter.department" />
    </section>
  `,
  styleUrls: ['./step.scss', './information.component.scss'],
})
export class InformationComponent {
  protected readonly reporter = inject(ReporterForm);

  readonly isNearMiss = input.required<boolean>();

  protected readonly initials = computed(() => getNameInitials(this.reporter.staffName.value()));
  protected readonly color = computed(() => getAvatarColor(this.reporter.staffName.value()));
}
