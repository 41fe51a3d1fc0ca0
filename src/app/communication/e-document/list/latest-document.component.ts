import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OperationCodeDirective } from '../../../core/permission/operation-code.directive';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { type EDocumentCardData, EDocumentCardComponent } from '../card/e-document-card.component';

/** The newest payslip or tax form, above the earlier ones. */
@Component({
  selector: 'app-latest-document',
  imports: [EDocumentCardComponent, OperationCodeDirective, TquiButtonComponent, TranslatePipe],
  template: `
    <app-card [cardData]="cardData()" [isCustomize]="true">
      @if (label(); as label) {
        <div class="footer">
          <span class="material-icons-outlined" aria-hidden="true">{{ icon() }}</span>
          <span class="label">{{ label }}</span>
          <tqui-flat-button operationCode="OVK_OP:rEDocDetail" (buttonClick)="view.emit()">
            {{ 'SELF_SERVICES.VIEW_NOW' | translate }}
          </tqui-flat-button>
        </div>
      } @else if (isLoading()) {
        <div class="footer" aria-hidden="true">
          <span class="skeleton skeleton__bar"></span>
        </div>
      }
    </app-card>
  `,
  styleUrl: '../e-document.scss',
  styles: `
    :host {
      display: block;
    }

    // The picture stands above the button, whole.
    app-card:has(.footer) {
      --app-card-preview-bottom: 60px;

      min-height: calc(112px + 60px);
    }

    .skeleton__bar {
      width: 30%;
    }

    .footer {
      flex-wrap: wrap;
      justify-content: flex-end;
      min-height: 60px;
      padding-block: var(--space-1);
      background: var(--color-paper);
      border-top: 1px solid var(--color-line);
    }

    // In larger text the button goes below it.
    .label {
      flex: 1;
      min-width: min-content;
      word-break: keep-all;
    }

    tqui-flat-button {
      --tqui-button-color: var(--color-blue-deep);
    }
  `,
})
export class LatestDocumentComponent {
  readonly cardData = input.required<EDocumentCardData>();
  readonly icon = input.required<string>();
  /** None while there is no document. */
  readonly label = input<string>();
  readonly isLoading = input(false);

  readonly view = output();
}
