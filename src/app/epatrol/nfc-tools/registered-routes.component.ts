import { Component, input } from '@angular/core';
import { RouteBuildingsComponent } from '../route-card/route-buildings.component';
import type { RegisteredRoute } from './nfc-tool-records';

/** The routes that lead to the checkpoint of a tag. */
@Component({
  selector: 'app-registered-routes',
  imports: [RouteBuildingsComponent],
  template: `
    <ul>
      @for (route of routes(); track $index) {
        <li>
          <span>{{ route.routeName }}</span>
          <app-route-buildings
            [route]="{ startBuildCode: route.firstBuildCode, endBuildCode: route.lastBuildCode }"
            [oneIfSame]="true"
          />
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch);
      padding: var(--space-2) 0;
      border-top: 1px solid var(--color-line);
      font-size: var(--text-m);
      text-align: start;
    }

    span {
      overflow-wrap: anywhere;
    }

    app-route-buildings {
      flex: none;
    }
  `,
})
export class RegisteredRoutesComponent {
  readonly routes = input.required<readonly RegisteredRoute[]>();
}
