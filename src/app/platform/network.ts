import { inject, Service, signal } from '@angular/core';
import type { ConnectionStatus } from '@capacitor/network';
import { defer, filter, fromEvent, map, merge, type Observable, share } from 'rxjs';
import { pluginEvent } from './plugin-event';
import { Runtime } from './runtime';

const load = async () => ({ plugin: (await import('@capacitor/network')).Network });

const deviceChanges = () =>
  pluginEvent<ConnectionStatus>(load, 'networkStatusChange').pipe(map(({ connected }) => connected));

const browserChanges = () =>
  merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).pipe(map(({ type }) => type === 'online'));

/** Whether the device has a connection. It says nothing about whether the server answers. */
@Service()
export class Network {
  private readonly state = signal(navigator.onLine);

  readonly online = this.state.asReadonly();
  /** Every change that the device reports, true for connected. */
  readonly changes: Observable<boolean>;

  constructor() {
    const { native } = inject(Runtime);
    // The listener comes first: what changes while the device is asked is told by one of the two.
    const all = native ? merge(deviceChanges(), this.changeWhileStarting()) : browserChanges();
    this.changes = all.pipe(share());
    this.changes.subscribe((online) => this.state.set(online));
  }

  private changeWhileStarting(): Observable<boolean> {
    return defer(async () => {
      const { plugin } = await load();
      return (await plugin.getStatus()).connected;
    }).pipe(filter((online) => online !== this.state()));
  }
}
