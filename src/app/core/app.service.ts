import { inject, Injector, Service } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BehaviorSubject, type Subscription } from 'rxjs';
import { Network } from '../platform/network';

/** The connection state that screens follow to work online or offline. */
@Service()
export class AppService {
  private readonly injector = inject(Injector);
  private readonly network = inject(Network);
  private networkListener?: Subscription;

  /** True until `listenNetWork` has been called. */
  readonly networkChange$ = new BehaviorSubject(true);

  /** Takes over the device's state as it is now and every change from here on. */
  listenNetWork(): void {
    this.networkListener ??= toObservable(this.network.online, { injector: this.injector }).subscribe(
      (online) => this.networkChange$.next(online),
    );
  }
}
