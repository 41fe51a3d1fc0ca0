import { Component, computed, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '../../core/session/user.service';
import { TquiPopoverComponent } from '../../kit/core/popover/tqui-popover.component';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';

const NEAR_MISS = { right: 'OVK_OP:cDefect', label: 'DEFECT_REPORT.NEAR_MISS_DEFECT', query: {} };
const GENERAL = {
  right: 'OVK_OP:cGeneralDefect',
  label: 'DEFECT_REPORT.GENERAL_DEFECT',
  query: { type: 'general' },
};

/** Leads to a new report, by way of a choice for those who may report both kinds. */
@Component({
  selector: 'app-report-button',
  imports: [TquiPopoverComponent, TquiSnackbarAboveDirective, TranslatePipe],
  template: `
    @if (kinds().length) {
      <button
        #button
        tquiSnackbarAbove
        type="button"
        class="add"
        [class.open]="menu.isOpened()"
        [attr.aria-label]="'DEFECT_REPORT.REPORT_DEFECT' | translate"
        (click)="start(button)"
      >
        <span class="material-icons-outlined" aria-hidden="true">add</span>
      </button>
    }
    <tqui-popover #menu xPosition="before" yPosition="above" [yOffset]="-8">
      <div class="menu">
        <h2>{{ 'DEFECT_REPORT.REPORT_DEFECT' | translate }}</h2>
        @for (kind of kinds(); track kind.right) {
          <button type="button" (click)="report(kind)">{{ kind.label | translate }}</button>
        }
      </div>
    </tqui-popover>
  `,
  styleUrl: './report-button.component.scss',
})
export class ReportButtonComponent {
  private readonly router = inject(Router);
  private readonly user = inject(UserService);
  private readonly popover = viewChild.required(TquiPopoverComponent);

  protected readonly kinds = computed(() =>
    [NEAR_MISS, GENERAL].filter(({ right }) => this.user.permissions.includes(right)),
  );

  protected start(button: Element): void {
    const [kind, other] = this.kinds();
    if (!other) return this.report(kind);
    this.popover().open(button);
  }

  protected report({ query }: typeof NEAR_MISS | typeof GENERAL): void {
    this.popover().close();
    void this.router.navigate(['/admin/defectReport/features/report-defect'], { queryParams: query });
  }
}
