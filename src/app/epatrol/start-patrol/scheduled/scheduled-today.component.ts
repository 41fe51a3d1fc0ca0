import { afterRenderEffect, Component, inject, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiChipModule } from '../../../kit/fields/chip/tqui-chip.module';
import { TquiMultiSelectModalSheetModule } from '../../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import { TquiMultiSelectModalSheetComponent } from '../../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { RouteCardComponent } from '../../route-card/route-card.component';
import { type BuildingOption, PatrolRoutes } from './patrol-routes';
import type { ListedRun, ScheduledRun } from './todays-runs';

/** Today's runs, opened where the next one stands. */
@Component({
  selector: 'app-scheduled-today',
  imports: [
    CardListComponent,
    ErrorPageComponent,
    RouteCardComponent,
    TquiButtonModule,
    TquiChipModule,
    TquiMultiSelectModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './scheduled-today.component.html',
  styleUrl: './scheduled-today.component.scss',
})
export class ScheduledTodayComponent {
  protected readonly routes = inject(PatrolRoutes);
  private readonly list = viewChild<CardListComponent<ListedRun>>(CardListComponent);
  protected readonly sheet = viewChild.required(TquiMultiSelectModalSheetComponent);

  readonly startPatrol = output<ScheduledRun>();

  /** What the sheet holds until it is applied. */
  protected readonly multiSelectedOption = signal<readonly BuildingOption[]>([]);

  private isPulled = false;

  constructor() {
    afterRenderEffect(() => {
      const due = this.routes.shown().findLastIndex(({ isDue }) => isDue);
      // Whoever has pulled the list down stays at its top.
      if (!this.isPulled) this.list()?.showItem(Math.max(0, due));
      this.isPulled = false;
    });
  }

  protected buildChipClick(): void {
    this.multiSelectedOption.set(this.routes.multiSelected());
    this.sheet().present();
  }

  protected applyClick(): void {
    this.routes.multiSelected.set(this.multiSelectedOption());
    this.sheet().dismiss();
  }

  protected async doRefresh({ target }: Event): Promise<void> {
    this.isPulled = true;
    await this.routes.routeListInit();
    await (target as HTMLIonRefresherElement).complete();
  }
}
