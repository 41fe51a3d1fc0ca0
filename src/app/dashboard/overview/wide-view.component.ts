import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { FigureComponent } from '../../core/figure/figure.component';
import type { Gesture } from '../../core/requests/paged-list';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import type { OverviewQuery } from '../../work-order/order/work-order-overview';
import { KeyFiguresComponent } from '../key-figures.component';
import { OngoingFiguresComponent } from './ongoing-figures.component';
import { OverviewState } from './overview-state';
import { PeriodFiguresComponent } from './period-figures.component';
import { type Scope, selectionOf } from './scope';
import { TradeFiguresComponent } from './trade-figures.component';

/** A manager's view of all trades, or of a person: each figure also by trade. */
@Component({
  selector: 'app-wide-view',
  imports: [
    FigureComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    KeyFiguresComponent,
    OngoingFiguresComponent,
    PeriodFiguresComponent,
    TquiTabModule,
    TradeFiguresComponent,
    TranslatePipe,
  ],
  template: `
    <tqui-tab-group [selectedIndex]="index()" (selectedIndexChange)="index.set($event)">
      @for (tab of tabs(); track tab.label) {
        <tqui-tab [label]="tab.label | translate">
          @if ($index === index()) {
            <ion-content>
              <ion-refresher
                slot="fixed"
                [pullFactor]="0.5"
                [pullMin]="50"
                [pullMax]="100"
                (ionRefresh)="refresh($event)"
              >
                <ion-refresher-content refreshingSpinner="circular" />
              </ion-refresher>
              <div class="dashboard-page">
                @if (tab.type; as type) {
                  <app-period-figures
                    class="dashboard-card"
                    [scope]="scope()"
                    [type]="type"
                    [withTrades]="true"
                  />
                } @else {
                  <app-ongoing-figures
                    #byStatus
                    class="dashboard-card"
                    title="OVERVIEW.ONGOING_WORK_ORDERS_BY_STATUS"
                    [scope]="scope()"
                  />
                  <div class="dashboard-card">
                    <app-trade-figures title="OVERVIEW.ONGOING_WORK_ORDERS_BY_TRADES" [query]="ongoing()" />
                    <!-- The first card tells when they have failed -->
                    @if (!isPerson() && !byStatus.figure.failure()) {
                      <app-figure [figure]="byStatus.figure" [height]="64">
                        <app-key-figures [figures]="byStatus.teamFigures()" />
                      </app-figure>
                    }
                  </div>
                }
              </div>
            </ion-content>
          }
        </tqui-tab>
      }
    </tqui-tab-group>
  `,
})
export class WideViewComponent {
  private readonly state = inject(OverviewState);

  readonly scope = input.required<Scope>();

  protected readonly index = signal(0);
  protected readonly isPerson = computed(() => this.scope().kind === 'person');
  protected readonly tabs = computed(() => [
    this.isPerson()
      ? ({ label: 'OVERVIEW.ASSIGNED', type: 'Assigned' } as const)
      : ({ label: 'OVERVIEW.REPORTED', type: 'Reported' } as const),
    { label: 'OVERVIEW.ONGOING', type: undefined },
    { label: 'WORK_ORDER.COMPLETED_LABEL', type: 'Completed' } as const,
  ]);
  protected readonly ongoing = computed((): OverviewQuery | undefined => {
    const selection = selectionOf(this.scope(), this.state.buildings());
    return selection && { ...selection, type: 'Ongoing' };
  });

  /** The placeholders of the figures show how it goes on. */
  protected refresh(pull: Event): void {
    (pull.target as unknown as Gesture).complete();
    this.state.restarts.update((count) => count + 1);
  }
}
