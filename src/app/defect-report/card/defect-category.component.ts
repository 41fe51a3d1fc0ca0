import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Says whether a defect is a near miss or a general one. */
@Component({
  selector: 'app-defect-category',
  imports: [TranslatePipe],
  template: `
    <span class="material-icons-outlined" aria-hidden="true">{{
      isNearMiss() ? 'warning_amber' : 'category'
    }}</span>
    {{ (isNearMiss() ? 'DEFECT_REPORT.NEAR_MISS' : 'DEFECT_REPORT.GENERAL') | translate }}
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-1);
      align-items: center;
      color: #837962;
      font-size: var(--text-xs);
      font-weight: 600;
    }

    :host(.near-miss) {
      color: var(--near-miss-color, var(--color-red));
    }

    .material-icons-outlined {
      font-size: 18px;
    }
  `,
  host: { '[class.near-miss]': 'isNearMiss()' },
})
export class DefectCategoryComponent {
  readonly isNearMiss = input.required<boolean>();
}
