import { Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, startWith, switchMap } from 'rxjs';
import { CardListComponent } from '../../../core/card-list/card-list.component';
import { EpatrolService } from '../../epatrol.service';
import type { PatrolMoBuilding } from '../../master-data/master-data';
import { PatrolStore } from '../../patrol-store';
import { permittedBuildings } from './permitted-buildings';

/** The buildings in which routes begin, on the way to any route at all. */
@Component({
  selector: 'app-all-routes',
  imports: [CardListComponent, TranslatePipe],
  template: `
    <p class="hint">{{ 'STARTPATROL.SELECTABUILDS' | translate }}</p>
    <app-card-list [itemDataList]="allBuildsList()" [itemTemplate]="row" [isRefreshable]="false" />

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
  private readonly store = inject(PatrolStore);

  readonly buildClick = output<PatrolMoBuilding>();

  protected readonly allBuildsList = toSignal(
    inject(EpatrolService)
      .getMessage()
      .pipe(
        filter(({ type }) => type === 'updateEpatrolData'),
        startWith(undefined),
        switchMap(async () =>
          permittedBuildings(await this.store.list('moInfo'), await this.store.list('acl-building')),
        ),
      ),
    { initialValue: [] },
  );
}
