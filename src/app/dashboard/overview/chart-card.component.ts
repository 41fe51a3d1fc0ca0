import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import type { CountedAs } from './line-chart.component';
import { PeriodFiguresComponent } from './period-figures.component';
import type { Scope } from './scope';

/** What came in over time, and what was completed. */
@Component({
  selector: 'app-chart-card',
  imports: [PeriodFiguresComponent, TquiTabModule, TranslatePipe],
  template: `
    <tqui-tab-group [selectedIndex]="index()" (selectedIndexChange)="index.set($event)">
      @for (type of types(); track type) {
        <tqui-tab [label]="labels[type] | translate">
          <!-- Only the chart on show is there, and asks for its figures -->
          @if ($index === index()) {
            <app-period-figures [scope]="scope()" [type]="type" />
          }
        </tqui-tab>
      }
    </tqui-tab-group>
  `,
  styles: `
    :host {
      display: block;
    }

    app-period-figures {
      padding-top: var(--space-4);
    }
  `,
})
export class ChartCardComponent {
  readonly scope = input.required<Scope>();

  protected readonly index = signal(0);
  protected readonly types = computed<readonly CountedAs[]>(() => [
    this.scope().kind === 'person' ? 'Assigned' : 'Reported',
    'Completed',
  ]);
  protected readonly labels: Readonly<Record<CountedAs, string>> = {
    Assigned: 'OVERVIEW.ASSIGNED',
    Reported: 'OVERVIEW.REPORTED',
    Completed: 'WORK_ORDER.COMPLETED_LABEL',
  };
}
