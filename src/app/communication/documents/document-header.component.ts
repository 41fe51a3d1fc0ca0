import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CommunicationDocument } from './communication-document';
import { documentTexts } from './document-texts';

/** What kind of document it is, or how urgent an instruction; beside it whatever the card adds. */
@Component({
  selector: 'app-document-header',
  imports: [TranslatePipe],
  template: `
    @let isExpired = texts.expiryDateShow() === null;
    <span class="strip" [class.strip--expired]="isExpired"></span>
    @if (texts.isInstruction()) {
      @if (texts.priority(); as priority) {
        <span class="kind" [style.color]="priority.color">
          <img src="assets/icon/instruction/{{ priority.icon }}.svg" alt="" />
          <span [class.visually-hidden]="!isNamed()"
            >{{ texts.priorityTitle() || (priority.label | translate)
            }}{{ 'INSTRUCTION.PRIORITY' | translate }}</span
          >
        </span>
      }
    } @else {
      <span class="kind" [class.kind--expired]="isExpired">
        <img src="assets/icon/communication/circular&memo{{ isExpired ? '_gray' : '' }}.svg" alt="" />
        {{
          (document().documentType === 'circular' ? 'CIRCULAR_MEMO.CIRCULAR' : 'CIRCULAR_MEMO.MEMO')
            | translate
        }}
      </span>
    }
    <ng-content />
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-3);
      align-items: center;
      justify-content: space-between;
      padding: var(--space-3) var(--space-4) var(--space-1);
    }

    .strip {
      position: absolute;
      top: var(--space-3);
      bottom: var(--space-1);
      left: 0;
      width: 4px;
      background: var(--color-primary);
    }

    .strip--expired {
      background: var(--color-grey-2);
    }

    .kind {
      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      color: var(--color-primary-deep);
      font-size: var(--text-s);
      font-weight: 600;
      text-transform: uppercase;

      img {
        width: 20px;
        height: 20px;
      }
    }

    .kind--expired {
      color: var(--color-grey-1);
    }
  `,
})
export class DocumentHeaderComponent {
  readonly document = input.required<CommunicationDocument>();
  /** The priority is written out beside its picture. */
  readonly isNamed = input(false);

  protected readonly texts = documentTexts(this.document);
}
