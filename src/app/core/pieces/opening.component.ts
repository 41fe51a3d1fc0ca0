import { Component, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map, of, switchMap, timer } from 'rxjs';
import { SendingComponent } from './sending.component';

/** The page that was chosen waits for an answer, or for its code: the user sees that the tap was felt. */
@Component({
  selector: 'app-opening',
  imports: [SendingComponent],
  template: `
    @if (isPageLate()) {
      <app-sending text="COMMON.OPENING" />
    }
  `,
  styles: `
    app-sending {
      --sending-after: 0s;
    }
  `,
})
export class OpeningComponent {
  protected readonly isPageLate = toSignal(
    toObservable(inject(Router).currentNavigation).pipe(
      switchMap((navigation) => (navigation ? timer(300).pipe(map(() => true)) : of(false))),
    ),
  );
}
