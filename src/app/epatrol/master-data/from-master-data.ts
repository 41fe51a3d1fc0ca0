import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, startWith, switchMap } from 'rxjs';
import { EpatrolService } from '../epatrol.service';
import { PatrolStore } from '../patrol-store';

/** What a component reads from the master data on the device, again after each update; undefined until it is there. */
export function fromMasterData<T>(read: (store: PatrolStore) => Promise<T>): Signal<T | undefined> {
  const store = inject(PatrolStore);
  const updates = inject(EpatrolService)
    .getMessage()
    .pipe(filter(({ type }) => type === 'updateEpatrolData'));
  return toSignal(
    updates.pipe(
      startWith(undefined),
      switchMap(() => read(store)),
    ),
  );
}
