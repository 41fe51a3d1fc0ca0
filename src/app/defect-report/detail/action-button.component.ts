import { Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { OperationCodeDirective } from '../../core/permission/operation-code.directive';

/** A button of the footer. While its step is being taken, a spinner stands in place of the icon. */
@Component({
  selector: 'app-action-button',
  imports: [IonSpinner, OperationCodeDirective, TranslatePipe],
  template: `
    <button
      type="button"
      [class]="btnClass()"
      [operationCode]="operationCode()"
      [disabled]="disable()"
      (click)="btnClick.emit()"
    >
      @if (loading()) {
        <ion-spinner name="circular" />
      }
      @if (matIcon(); as icon) {
        @if (!loading()) {
          <span class="material-icons-outlined" aria-hidden="true">{{ icon }}</span>
        }
      } @else if (iconImg(); as name) {
        <img src="assets/icon/{{ name }}.svg" alt="" [class]="iconClass()" />
      }
      <span class="text">{{ btnText() | translate }}</span>
    </button>
  `,
  styleUrl: './action-button.component.scss',
})
export class ActionButtonComponent extends CustomButtonComponent {}
