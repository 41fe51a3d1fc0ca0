import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import type { TeammateWorkOrderCount } from '../../work-order/order/work-order-overview';
import { ChartCardComponent } from './chart-card.component';
import { OngoingFiguresComponent } from './ongoing-figures.component';
import type { TradeScope } from './scope';
import { TeamComponent } from './team.component';

/** A trade: its people, and its work in figures. */
@Component({
  selector: 'app-trade-view',
  imports: [ChartCardComponent, OngoingFiguresComponent, TeamComponent, TquiTabModule, TranslatePipe],
  template: `
    <tqui-tab-group [selectedIndex]="index()" (selectedIndexChange)="index.set($event)">
      <tqui-tab [label]="'OVERVIEW.TEAM' | translate">
        <app-team [trade]="scope().trade" (selectUser)="selectUser.emit($event)" />
      </tqui-tab>
      <tqui-tab class="dashboard-page" [label]="'OVERVIEW.CHART' | translate">
        @if (index() === 1) {
          <app-ongoing-figures class="dashboard-card" footer="team" [scope]="scope()" />
          <app-chart-card class="dashboard-card" [scope]="scope()" />
        }
      </tqui-tab>
    </tqui-tab-group>
  `,
})
export class TradeViewComponent {
  readonly scope = input.required<TradeScope>();

  readonly selectUser = output<TeammateWorkOrderCount>();

  protected readonly index = signal(0);
}
