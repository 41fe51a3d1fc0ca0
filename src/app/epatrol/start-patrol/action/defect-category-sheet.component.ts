import { Component, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';

const CATEGORIES = [
  { name: 'nearMiss', icon: 'warning_amber', text: 'DEFECT_REPORT.NEAR_MISS_DEFECT', query: {} },
  {
    name: 'general',
    icon: 'category',
    text: 'DEFECT_REPORT.GENERAL_DEFECT',
    query: { type: 'general' },
  },
] as const;
type Category = (typeof CATEGORIES)[number];

/** On a shared device: what kind of defect is to be reported. */
@Component({
  selector: 'app-defect-category-sheet',
  imports: [TquiButtonModule, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="defect-category" [isBlocking]="true" (dismiss)="chosen.set(undefined)">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (leftButtonClick)="sheet().dismiss()">{{
          'STARTPATROL.SELECT_DEFECT_CATEGORY' | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          <div class="defect-category__choices">
            @for (category of categories; track category.name) {
              <button
                type="button"
                [attr.aria-pressed]="category === chosen()"
                (click)="chosen.set(category)"
              >
                <span class="material-icons-outlined" aria-hidden="true">{{ category.icon }}</span>
                {{ category.text | translate }}
              </button>
            }
          </div>
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button color="primary" [disabled]="!chosen()" (buttonClick)="confirmDefectClick()">{{
            'COMMON.CONFIRM' | translate
          }}</tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    .defect-category {
      --tqui-modal-sheet-height: auto;

      .tqui-flat-button {
        flex: 1;
      }
    }

    .defect-category__choices {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-3);
      padding: var(--space-4);

      button {
        display: grid;
        gap: var(--space-2);
        justify-items: center;
        padding: var(--space-4) var(--space-2);
        border: 1px solid var(--color-line);
        border-radius: var(--radius-2);
        color: inherit;
        font: inherit;
        background: var(--color-paper);
        cursor: pointer;
      }

      [aria-pressed='true'] {
        border-color: var(--color-primary);
        color: var(--color-primary-deep);
        background: var(--color-primary-soft);
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class DefectCategorySheetComponent {
  private readonly router = inject(Router);
  protected readonly sheet = viewChild.required(TquiModalSheetComponent);

  protected readonly categories = CATEGORIES;
  protected readonly chosen = signal<Category | undefined>(undefined);

  present(): void {
    this.sheet().present();
  }

  protected confirmDefectClick(): void {
    const queryParams = { ...this.chosen()?.query, kioskMode: 'kios' };
    this.sheet().dismiss();
    void this.router.navigate(['/external/defectReport/features/report-defect'], { queryParams });
  }
}
