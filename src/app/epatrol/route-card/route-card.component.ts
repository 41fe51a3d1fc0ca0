import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { StartableRoute } from '../start-patrol/scheduled/todays-runs';
import { RouteBuildingsComponent } from './route-buildings.component';

/** A route that a guard may start, with its time when it is planned for one. */
@Component({
  selector: 'app-route-card',
  imports: [RouteBuildingsComponent, TranslatePipe],
  templateUrl: './route-card.component.html',
  styleUrl: './route-card.component.scss',
})
export class RouteCardComponent {
  readonly route = input.required<StartableRoute>();
  /** Its time has come. */
  readonly isDue = input(false);
  /** The runs after it are still to come. */
  readonly isLastDue = input(false);

  readonly chosen = output();
}
