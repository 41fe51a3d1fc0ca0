import { Component, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { OperationCodeDirective } from '../permission/operation-code.directive';
import { type PermissionCode } from '../permission/permission';

/** A labelled button with an optional icon, a spinner and a permission of its own. */
@Component({
  selector: 'app-custom-button',
  imports: [IonSpinner, OperationCodeDirective, TranslatePipe],
  templateUrl: './custom-button.component.html',
  styleUrl: './custom-button.component.scss',
})
export class CustomButtonComponent {
  /** I18n key of the label. */
  readonly btnText = input('');
  /** Its look: a class of this component's style, or of the page. */
  readonly btnClass = input('');
  /** Icon before the label; wins over `iconImg`. */
  readonly matIcon = input('');
  /** Picture before the label: a file under assets/icon, without ".svg". */
  readonly iconImg = input('');
  readonly iconClass = input('');
  readonly disable = input(false);
  readonly loading = input(false);
  /** Shows nothing but a spinner and the label, while unsent data is tried again. */
  readonly unsyncedLoading = input(false);
  readonly operationCode = input<PermissionCode>('');

  readonly btnClick = output();
}
