import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { WayBack } from '../../../core/pages/way-back';
import type { PatrolDefect } from '../../patrol-data';
import { StartPatrolDefectReportService } from '../start-patrol-defect-report.service';
import { DefectCardsComponent } from './defect-cards.component';

/** What has been reported on the running patrol. */
@Component({
  selector: 'defect-report-list',
  imports: [DefectCardsComponent, IonContent, IonHeader, NavbarComponent, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar
        [leftContent]="closeIcon"
        [title]="'STARTPATROL.DEFECTREPORT' | translate"
        (onLeftClick)="close()"
      />
    </ion-header>
    <ion-content>
      @if (defects(); as defects) {
        <app-defect-cards page="defectReportList" [defects]="defects" />
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--color-ground);
    }
  `,
})
export class DefectReportListComponent {
  private readonly reports = inject(StartPatrolDefectReportService);
  private readonly wayBack = inject(WayBack);

  protected readonly defects = signal<readonly PatrolDefect[] | undefined>(undefined);
  protected readonly closeIcon = NavbarIcon.Close;

  constructor() {
    onVisit({
      address: '/admin/startPatrol/defectReportList',
      enter: async () => this.defects.set(await this.reports.getReportData('defectReportList')),
    });
  }

  protected close(): void {
    void this.wayBack.up();
  }
}
