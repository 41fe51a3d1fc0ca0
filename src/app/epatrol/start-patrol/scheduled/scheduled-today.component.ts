import { afterRenderEffect, Component, inject, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { TquiChipModule } from '../../../kit/fields/chip/tqui-chip.module';
import { RouteCardComponent } from '../../route-card/route-card.component';
import { BuildingFilterComponent } from './building-filter.component';
import { PatrolRoutes } from './patrol-routes';
import type { ListedRun, ScheduledRun } from './todays-runs';

/** Today's runs, opened where the next one stands. */
@Component({
  selector: 'app-scheduled-today',
  imports: [
    BuildingFilterComponent,
    CardListComponent,
    ErrorPageComponent,
    RouteCardComponent,
    TquiChipModule,
    TranslatePipe,
  ],
  templateUrl: './scheduled-today.component.html',
  styleUrl: './scheduled-today.component.scss',
})
export class ScheduledTodayComponent {
  protected readonly routes = inject(PatrolRoutes);
  private readonly list = viewChild<CardListComponent<ListedRun>>(CardListComponent);

  readonly startPatrol = output<ScheduledRun>();

  private isPulled = false;

  constructor() {
    afterRenderEffect(() => {
      const due = this.routes.shown().findLastIndex(({ isDue }) => isDue);
      // Whoever has pulled the list down stays at its top.
      if (!this.isPulled) this.list()?.showItem(Math.max(0, due));
      this.isPulled = false;
    });
  }

  protected async doRefresh({ target }: Event): Promise<void> {
    this.isPulled = true;
    await this.routes.routeListInit();
    await (target as HTMLIonRefresherElement).complete();
  }
}
