import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, type Signal, TemplateRef, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';

export interface BlankModalSheetOptions {
  /** I18n key or plain text. */
  readonly title: string;
  readonly cardClass?: string;
  /** I18n key; there is no footer without one. */
  readonly btnText?: string;
  readonly btnDisable?: Signal<boolean>;
}

/**
 * A sheet with a title, the page's own content and a button, which leaves it to the page to close the sheet. The content
 * lives as long as the page; what stands in an `<ng-template #whenOpen>` is made only when the sheet opens.
 */
@Component({
  selector: 'app-blank-modal-sheet',
  imports: [NgTemplateOutlet, TquiButtonComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    @let sheet = options();
    <tqui-modal-sheet
      [cardClass]="sheet.cardClass ?? 'defect-sheet'"
      [addKeyboardPadding]="true"
      (dismiss)="closed.emit()"
    >
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="close()">{{
          sheet.title | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          <ng-content />
          <ng-container [ngTemplateOutlet]="content() ?? null" />
        </tqui-modal-sheet-content>
        @if (sheet.btnText; as text) {
          <tqui-modal-sheet-footer>
            <tqui-flat-button
              color="primary"
              [disabled]="sheet.btnDisable?.() ?? false"
              (buttonClick)="onBtnClick.emit()"
              >{{ text | translate }}</tqui-flat-button
            >
          </tqui-modal-sheet-footer>
        }
      </ng-template>
    </tqui-modal-sheet>
  `,
  styleUrl: './sheet.scss',
  styles: `
    tqui-modal-sheet-content {
      padding: var(--space-4);
    }
  `,
})
export class BlankModalSheetComponent {
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly options = input.required<BlankModalSheetOptions>();
  readonly onBtnClick = output();
  readonly closed = output();

  protected readonly content = contentChild('whenOpen', { read: TemplateRef, descendants: false });

  get isInterrupted(): boolean {
    return this.sheet().isInterrupted;
  }

  open(): void {
    this.sheet().present();
  }

  close(): void {
    this.sheet().dismiss();
  }
}
