import { Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../../core/pieces/avatar';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { DefectCategoryComponent } from '../../../defect-report/card/defect-category.component';
import type { PatrolDefect } from '../../patrol-data';
import { isNearMiss } from '../defect-category';
import { StartPatrolDefectReportService } from '../start-patrol-defect-report.service';

/** The pages that list defects. Each is where its details lead back to. */
export type DefectListPage = 'defectReportList' | 'patrolDetail';

/** The defects of one patrol. A tap shows one in full. */
@Component({
  selector: 'app-defect-cards',
  imports: [DefectCategoryComponent, ErrorPageComponent, RouterLink, TranslatePipe],
  templateUrl: './defect-cards.component.html',
  styleUrl: './defect-cards.component.scss',
})
export class DefectCardsComponent {
  private readonly reports = inject(StartPatrolDefectReportService);

  readonly defects = input.required<readonly PatrolDefect[]>();
  readonly page = input.required<DefectListPage>();

  protected readonly isNearMiss = isNearMiss;
  protected readonly getAvatarColor = getAvatarColor;
  protected readonly getNameInitials = getNameInitials;

  /** While the patrol runs since it was written, afterwards since it was seen. */
  protected age({ showDate, reportTime }: PatrolDefect): string {
    return this.reports.getRelativeTime(this.page() === 'patrolDetail' ? reportTime : showDate);
  }
}
