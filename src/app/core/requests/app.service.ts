import { inject, Injector, Service } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BehaviorSubject, type Subscription } from 'rxjs';
import { Reach } from './reach';

/** Whether there is a network and somebody answers: the state that screens follow and tell. */
@Service()
export class AppService {
  private readonly injector = inject(Injector);
  private readonly reach = inject(Reach);
  private networkListener?: Subscription;

  /** True until `listenNetWork` has been called. */
  readonly networkChange$ = new BehaviorSubject(true);

  /** Takes over the state as it is now and every change from here on. */
  listenNetWork(): void {
    this.networkListener ??= toObservable(this.reach.inReach, { injector: this.injector }).subscribe(
      (online) => this.networkChange$.next(online),
    );
  }
}
