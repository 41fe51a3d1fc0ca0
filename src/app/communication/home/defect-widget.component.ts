import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DateService } from '../../core/date/date.service';
import { DefectTables } from '../../defect-report/records/defect-tables';
import { PressableDirective } from '../../kit/core/pressable.directive';
import { TquiHomeWidgetModule } from '../../kit/media/home-widget/tqui-home-widget.module';
import { HomePartComponent } from './home-part.component';
import { HomeSummary } from './home-summary';

/** Near misses and general defects, as far as the user may read them. */
@Component({
  selector: 'app-defect-widget',
  imports: [HomePartComponent, PressableDirective, RouterLink, TquiHomeWidgetModule, TranslatePipe],
  templateUrl: './defect-widget.component.html',
  styleUrl: './home-widget.scss',
})
export class DefectWidgetComponent {
  protected readonly summary = inject(HomeSummary);
  private readonly tables = inject(DefectTables);
  protected readonly dates = inject(DateService);

  protected readonly kinds = computed(() => {
    const { pendingCount, defectList, pendingCountForGeneral, defectListForGeneral } =
      this.summary.defectOrderList();
    return [
      {
        label: 'DEFECT_REPORT.NEAR_MISS',
        right: 'OVK_OP:rDefectList',
        urgent: true,
        count: pendingCount,
        defects: defectList,
        // By the place of its tab on the list page.
        tabIndex: 1,
      },
      {
        label: 'DEFECT_REPORT.GENERAL_DEFECT',
        right: 'OVK_OP:rGeneralDefectList',
        urgent: false,
        count: pendingCountForGeneral,
        defects: defectListForGeneral,
        tabIndex: 2,
      },
    ]
      .filter(({ right }) => this.summary.may(right))
      .map(({ urgent, defects, ...kind }) => ({
        ...kind,
        defects: (defects ?? []).map((defect) => ({
          ...defect,
          defectTypeValue: this.tables.getUrgentTypeValue(urgent, defect.defectType),
        })),
      }));
  });
  protected readonly onlyKind = computed(() => (this.kinds().length === 1 ? this.kinds()[0] : undefined));
  protected readonly list = '/admin/defectReport/defectReportsTab/defect-list';
  protected readonly detail = '/admin/defectReport/features/report-detail';
}
