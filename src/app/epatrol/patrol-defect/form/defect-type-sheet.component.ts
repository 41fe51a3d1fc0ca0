import { Component, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NamedIconComponent } from '../../../core/pieces/named-icon.component';
import type { CodeOption } from '../../../defect-report/records/defect-tables';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';

/** The sheet in which a guard chooses the type of a defect. */
@Component({
  selector: 'app-defect-type-sheet',
  imports: [NamedIconComponent, TquiButtonComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="defect-types">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">{{
          'STARTPATROL.SELECT_DEFECT_TYPE' | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          @for (type of types(); track type.value) {
            <button
              type="button"
              [attr.aria-pressed]="type.value === pending()"
              (click)="pending.set(type.value)"
            >
              <app-named-icon [icon]="type.icon ?? ''" />
              <span class="texts">
                {{ type.title }}
                @if (type.desc) {
                  <small>{{ type.desc }}</small>
                }
              </span>
            </button>
          }
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button color="primary" [disabled]="!pending()" (buttonClick)="confirm()">{{
            'COMMON.CONFIRM' | translate
          }}</tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 52px;
      padding: var(--space-2) var(--space-4);
      color: inherit;
      font: inherit;
      text-align: start;
      background: none;
      border: 0;
      border-bottom: 1px solid var(--color-line);

      &[aria-pressed='true'] {
        color: var(--color-primary-deep);
        background: var(--color-primary-soft);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    app-named-icon {
      flex: none;
      color: var(--color-stone);
    }

    .texts {
      min-width: 0;
    }

    small {
      display: block;
      overflow: hidden;
      color: var(--color-ink-muted);
      font-size: var(--text-s);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    // The card is the sheet's own element
    ::ng-deep .defect-types {
      --tqui-modal-sheet-height: min(80vh, 640px);
    }
  `,
})
export class DefectTypeSheetComponent {
  protected readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly types = input.required<readonly CodeOption[]>();
  readonly chosen = output<CodeOption>();

  protected readonly pending = signal<string | undefined>(undefined);

  open(current: string | undefined): void {
    this.pending.set(current);
    this.sheet().present();
  }

  protected confirm(): void {
    const type = this.types().find(({ value }) => value === this.pending());
    if (type) this.chosen.emit(type);
    this.sheet().dismiss();
  }
}
