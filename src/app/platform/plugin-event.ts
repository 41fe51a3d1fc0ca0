import type { PluginListenerHandle } from '@capacitor/core';
import { Observable, share } from 'rxjs';

/**
 * Fetches a plugin when it is first needed. It comes wrapped: a promise of the bare plugin would call the plugin's
 * `then`, since a plugin answers to every name.
 */
type LoadPlugin<T> = () => Promise<{ plugin: T }>;

interface EventSource {
  addListener(event: never, listener: never): Promise<PluginListenerHandle>;
}

/** A phone plugin's event as a stream: one listener for all subscribers, gone with the last of them. */
export function pluginEvent<T>(load: LoadPlugin<EventSource>, event: string): Observable<T> {
  return new Observable<T>((subscriber) => {
    const emit = (value: T) => subscriber.next(value);
    const listener = load().then(({ plugin }) => plugin.addListener(event as never, emit as never));
    listener.catch((error: unknown) => subscriber.error(error));
    return () => listener.then(({ remove }) => remove()).catch(() => undefined);
  }).pipe(share());
}
