import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { onVisit } from '../../../core/pages/on-visit';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { setLocalItem } from '../../../core/settings/local-item';
import { WayBack } from '../../../core/pages/way-back';
import { EpatrolService } from '../../epatrol.service';
import type { PatrolDefect } from '../../patrol-data';
import { ReportedDefectComponent } from '../../unsynced/reported-defect.component';
import { DefectSaving } from '../confirmation/defect-saving.service';
import { StartPatrolDefectReportService } from '../start-patrol-defect-report.service';
import type { DefectListPage } from './defect-cards.component';

/** One defect in full. While its patrol runs it can be changed, until the server has it. */
@Component({
  selector: 'defect-report-tab',
  imports: [ReportedDefectComponent, IonContent, IonHeader, NavbarComponent, TranslatePipe],
  template: `
    <ion-header class="ion-no-border">
      <app-navbar
        [leftContent]="backIcon"
        [title]="'STARTPATROL.DEFECT_DETAILS' | translate"
        [rightContent]="mayEdit() ? 'edit' : ''"
        rightContentClass=""
        (onLeftClick)="back()"
        (onRightClick)="edit()"
      />
    </ion-header>
    <ion-content>
      @if (defect(); as defect) {
        <app-reported-defect [defect]="defect" [icon]="icon(defect)" />
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--color-ground);
    }

    app-reported-defect {
      margin: var(--space-3) var(--space-4);
      background: var(--color-paper);
      border: 0;
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
  `,
})
export class DefectReportTabComponent {
  private readonly reports = inject(StartPatrolDefectReportService);
  private readonly saving = inject(DefectSaving);
  private readonly patrols = inject(EpatrolService);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly params = inject(ActivatedRoute).snapshot.params as { id: string; type: DefectListPage };

  protected readonly defect = signal<PatrolDefect | undefined>(undefined);
  protected readonly mayEdit = signal(false);
  protected readonly backIcon = NavbarIcon.Back;

  constructor() {
    const { id, type } = this.params;
    onVisit({ address: `/admin/startPatrol/defectReportTab/${id}/${type}`, enter: () => this.getReport() });
  }

  protected icon(defect: PatrolDefect): string {
    return this.patrols.findDefectIcon(defect.siteId, defect.defectTypeId, defect);
  }

  protected back(): void {
    void this.wayBack.up();
  }

  protected edit(): void {
    this.reports.initSubmit();
    void this.router.navigateByUrl('/admin/startPatrol/reportDefect/edit');
  }

  private async getReport(): Promise<void> {
    const { id, type } = this.params;
    const defects = await this.reports.getReportData(type);
    const index = defects.findIndex(({ uuid }) => uuid === id);
    this.defect.set(defects[index]);
    setLocalItem('patrolDefectDetail', index + 1);
    this.mayEdit.set(type !== 'patrolDetail' && index >= 0 && !(await this.saving.isOnItsWay(id)));
  }
}
