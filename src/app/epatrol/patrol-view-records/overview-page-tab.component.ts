import { Component, signal, viewChild } from '@angular/core';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { type Tab, TabBarComponent } from '../../core/tab-bar/tab-bar.component';

/** The tabs of the patrol records, each named after its address. */
@Component({
  selector: 'overviewPageTab',
  imports: [IonTabs, TabBarComponent],
  template: `
    <ion-tabs (ionTabsDidChange)="selected.set($event.tab)">
      <app-tab-bar [tabs]="tabs" [selected]="selected()" (chosen)="outlet().select($event)" />
    </ion-tabs>
  `,
  styles: `
    app-tab-bar {
      --color-primary-deep: var(--color-clay);
    }
  `,
})
export class OverviewPageTabComponent {
  protected readonly outlet = viewChild.required(IonTabs);
  protected readonly selected = signal<string | undefined>(undefined);
  protected readonly tabs: readonly Tab[] = [
    { name: 'index', icon: 'pie_chart_outline', label: 'WORK_ORDER.OVERVIEW' },
    { name: 'patrolRecords', icon: 'view_agenda', label: 'OVERVIEW_HISTORY.PATROL_RECORDS' },
  ];
}
