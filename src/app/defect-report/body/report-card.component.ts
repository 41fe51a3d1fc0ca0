import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { WholeDatesComponent } from '../../core/date/whole-dates.component';
import { DetailCardComponent } from '../../core/pieces/detail-card.component';
import { NamedIconComponent } from '../../core/pieces/named-icon.component';
import { PersonComponent } from '../../core/pieces/person.component';
import { OtherApps } from '../../platform/other-apps';
import { DefectCategoryComponent } from '../card/defect-category.component';
import { textOf } from '../records/defect-kind';
import { DefectSites } from '../places/defect-sites';
import type { DefectDetails } from '../records/defect-texts';
import { PhotoTilesComponent } from '../photos/photo-tiles.component';
import type { BodyControls } from './controls';

/** What was reported, where and by whom. */
@Component({
  selector: 'app-report-card',
  imports: [
    CustomButtonComponent,
    DefectCategoryComponent,
    DetailCardComponent,
    NamedIconComponent,
    PersonComponent,
    PhotoTilesComponent,
    TranslatePipe,
    WholeDatesComponent,
  ],
  templateUrl: './report-card.component.html',
  styleUrl: './report-card.component.scss',
})
export class ReportCardComponent {
  private readonly sites = inject(DefectSites);

  readonly report = input.required<DefectDetails>();
  readonly controls = input.required<BodyControls>();
  /** Nothing can be changed for the moment. */
  readonly isLocked = input.required<boolean>();

  readonly editType = output();
  readonly viewHistory = output();
  readonly editLocation = output();
  /** The reports that say the same. */
  readonly viewSimilar = output();
  readonly viewPatrol = output();

  protected readonly otherApps = inject(OtherApps);
  protected readonly title = computed(() => textOf(this.report().urgent, 'DEFECT_REPORT.DEFECT_DETAILS'));

  protected readonly place = computed(() => {
    const { buildingFloor, siteName } = this.report();
    return [buildingFloor.description, buildingFloor.building.name, siteName].filter(Boolean).join(', ');
  });

  protected readonly identity = computed(() => {
    const { siteId, department, staffNo } = this.report();
    const post = [this.sites.siteCodeOf(siteId), department].filter(Boolean).join(', ');
    return `(${post}${staffNo ? ` | ${staffNo}` : ''})`;
  });

  /** The link to the reports that say the same: a warning while this one is new. */
  protected readonly similar = computed(() => {
    const { similarReports, duplicatedReports } = this.controls();
    const [key, icon] = similarReports
      ? ['DEFECT_REPORT.SIMILAR_REPORTED_DEFECTS', 'warning']
      : ['DEFECT_REPORT.DUPLICATE_REPORTED_DEFECTS', 'link'];
    return (similarReports || duplicatedReports) && { text: textOf(this.report().urgent, key), icon };
  });
}
