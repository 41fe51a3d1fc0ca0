import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { SearchFieldComponent } from '../../../core/pieces/search-field.component';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { InProgressPatrolComponent } from '../../in-progress-patrol/in-progress-patrol.component';
import type { PatrolMoBuilding, PatrolRoute } from '../../master-data/master-data';
import { RouteCardComponent } from '../../route-card/route-card.component';
import { PatrolRoutes } from '../scheduled/patrol-routes';
import { byText } from './permitted-buildings';

/** The routes that begin in one building, over the page that has opened it. */
@Component({
  selector: 'app-all-routes-list',
  imports: [
    CardListComponent,
    ErrorPageComponent,
    InProgressPatrolComponent,
    IonHeader,
    NavbarComponent,
    RouteCardComponent,
    SearchFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './all-routes-list.component.html',
  styleUrl: './all-routes-list.component.scss',
})
export class AllRoutesListComponent {
  private readonly all = inject(PatrolRoutes);

  readonly building = input.required<PatrolMoBuilding>();
  /** A patrol runs. */
  readonly showInProgressRoute = input(false);

  readonly routesListItemClick = output<PatrolRoute>();
  readonly routesListClose = output();

  protected readonly search = signal('');
  /** What the list was searched for last. */
  protected readonly searched = signal('');
  protected readonly routes = computed(() => {
    const { id } = this.building();
    const part = this.searched().toUpperCase();
    return this.all
      .allRoutelist()
      .filter((route) => route.patrolDlRouteLocationVos && route.startBuildId === id)
      .filter(({ routeName = '' }) => routeName.toUpperCase().includes(part))
      .sort(byText('routeName'));
  });
  protected readonly NavbarIcon = NavbarIcon;
}
