import { inject, Service, signal } from '@angular/core';
import type { ConnectionStatus } from '@capacitor/network';
import { fromEvent, map, merge, type Observable, share } from 'rxjs';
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
    this.changes = (native ? deviceChanges() : browserChanges()).pipe(share());
    this.changes.subscribe((online) => this.state.set(online));
    if (native) void this.ask();
  }

  private async ask(): Promise<void> {
    const { plugin } = await load();
    this.state.set((await plugin.getStatus()).connected);
  }
}
