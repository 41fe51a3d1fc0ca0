import { Component } from '@angular/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';

@Component({
  selector: 'app-gallery-custom-button',
  imports: [CustomButtonComponent],
  template: `
    @for (look of looks; track look) {
      <app-custom-button
        [btnClass]="look"
        [matIcon]="look.includes('icon') ? 'person_add' : ''"
        [loading]="look.includes('loading')"
        [disable]="look.includes('disable')"
        btnText="WORK_ORDER.ASSIGN"
      />
    }
    <app-custom-button btnClass="contained-btn" [unsyncedLoading]="true" btnText="COMMON.RETRY" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
    }
  `,
})
export class CustomButtonSectionComponent {
  protected readonly looks = [
    'text-btn',
    'text-disable-btn',
    'text-icon-btn',
    'text-icon-disable-btn',
    'outlined-btn',
    'outlined-icon-btn',
    'outlined-disable-btn',
    'outlined-loading-btn',
    'contained-btn',
    'contained-icon-btn',
    'contained-disable-btn',
    'contained-icon-loading-btn',
    'contained-delete-btn',
    'contained-e-document-otp-btn',
    'technical-icon-btn',
    'technical-pull-btn',
    'technical-icon-disable-btn',
    'stepper-icon-btn',
    'stepper-skip-btn',
    'stepper-icon-disable-btn',
  ];
}
