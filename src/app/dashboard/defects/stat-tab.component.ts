import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { FigureComponent } from '../../core/figure/figure.component';
import { onVisit } from '../../core/pages/on-visit';
import { DefectToolbarComponent } from '../../defect-report/toolbar/defect-toolbar.component';
import { TreeListSelectModalComponent } from '../../defect-report/tree-list/tree-list-select-modal.component';
import { BuildingChipComponent } from '../building-chip.component';
import { DefectFilterSectionComponent } from './defect-filter-section.component';
import { COUNTS_GENERAL_DEFECTS, COUNTS_NEAR_MISSES, DefectStatisticsState } from './defect-statistics-state';
import { OngoingDefectsComponent } from './ongoing-defects.component';
import { PeriodDefectsComponent } from './period-defects.component';

/** Defect reports in figures: a category or one type of defects, in all buildings or some. */
@Component({
  selector: 'app-stat-tab',
  imports: [
    BuildingChipComponent,
    DefectFilterSectionComponent,
    DefectToolbarComponent,
    FigureComponent,
    IonHeader,
    OngoingDefectsComponent,
    PeriodDefectsComponent,
    TranslatePipe,
    TreeListSelectModalComponent,
  ],
  providers: [DefectStatisticsState],
  templateUrl: './stat-tab.component.html',
  styleUrls: ['../page.scss', './stat-tab.component.scss'],
})
export class StatTabComponent {
  protected readonly state = inject(DefectStatisticsState);

  constructor() {
    onVisit({
      address: '/admin/defectReport/statTab',
      right: [COUNTS_NEAR_MISSES, COUNTS_GENERAL_DEFECTS],
      enter: () => this.state.load(),
    });
  }
}
