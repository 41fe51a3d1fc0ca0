import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { fromMasterData } from '../../master-data/from-master-data';
import type { PatrolMoBuilding } from '../../master-data/master-data';
import { permittedBuildings } from './permitted-buildings';

/** The buildings in which routes begin, on the way to any route at all. */
@Component({
  selector: 'app-all-routes',
  imports: [CardListComponent, TranslatePipe],
  template: `
    <p class="hint">{{ 'STARTPATROL.SELECTABUILDS' | translate }}</p>
    <app-card-list [itemDataList]="allBuildsList() ?? []" [itemTemplate]="row" [isRefreshable]="false" />

    <ng-template #row let-building>
      <button type="button" (click)="buildClick.emit(building)">
        <span class="name">{{ building.name }}</span>
        <span class="material-icons-outlined" aria-hidden="true">chevron_right</span>
      </button>
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }

    .hint {
      padding: var(--space-3) var(--space-4);
      color: var(--color-ink-muted);
      font-size: var(--text-s);
    }

    button {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      width: calc(100% - 2 * var(--space-4));
      min-height: 52px;
      margin: 0 var(--space-4) var(--space-2);
      padding: var(--space-2) var(--space-4);
      border: 0;
      border-radius: var(--radius-2);
      color: inherit;
      font: inherit;
      text-align: start;
      background: var(--color-paper);
      box-shadow: var(--shadow-card);
      cursor: pointer;
    }

    .name {
      flex: 1;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class AllRoutesComponent {
  readonly buildClick = output<PatrolMoBuilding>();

  protected readonly allBuildsList = fromMasterData(async (store) =>
    permittedBuildings(await store.list('moInfo'), await store.list('acl-building')),
  );
}
