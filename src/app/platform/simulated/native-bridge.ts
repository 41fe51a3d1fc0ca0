import type { PhoneSystem } from '../runtime';

/** One thing the app asked of the phone. */
export interface PhoneCall {
  /** Plugin and method, as in "SplashScreen.hide". */
  readonly method: string;
  readonly options: unknown;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each method knows what its plugin passes
export type PluginMethods = Record<string, (options: any) => unknown>;

interface Listener {
  readonly source: string;
  readonly callback: (data: unknown) => void;
}

const listening = [
  { name: 'addListener', rtype: 'callback' },
  { name: 'removeListener', rtype: 'promise' },
  { name: 'removeAllListeners', rtype: 'promise' },
];

/** Runs when all that follows from the present step is done. A test's frozen clock doesn't hold it back. */
function afterThis(run: () => void): void {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    port1.close();
    run();
  };
  port2.postMessage(null);
}

/** Stands where the phone shell's bridge stands, so that the app's own plugin code runs as it does on a phone. */
export class NativeBridge {
  readonly calls: PhoneCall[] = [];
  private readonly listeners = new Map<string, Listener>();
  private readonly waiting: { source: string; data: unknown }[] = [];
  private lastId = 0;

  constructor(
    system: PhoneSystem,
    private readonly plugins: Record<string, PluginMethods>,
  ) {
    const shell =
      system === 'android' ? { androidBridge: {} } : { webkit: { messageHandlers: { bridge: {} } } };
    const Capacitor = {
      getPlatform: () => system,
      isNativePlatform: () => true,
      convertFileSrc: (path: string) => path,
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: [
          ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
          ...listening,
        ],
      })),
      nativePromise: (plugin: string, method: string, options: unknown) => this.call(plugin, method, options),
      nativeCallback: (
        plugin: string,
        _method: string,
        { eventName }: { eventName: string },
        callback: Listener['callback'],
      ) => this.listen(`${plugin}.${eventName}`, callback),
    };
    Object.assign(window, shell, { Capacitor });
  }

  /** Raises a plugin's event; one that must not be lost waits for its first listener. */
  raise(source: string, data: unknown = {}, { keep = false } = {}): void {
    const listeners = [...this.listeners.values()].filter((listener) => listener.source === source);
    if (keep && !listeners.length) this.waiting.push({ source, data });
    for (const { callback } of listeners) callback(data);
  }

  private async call(plugin: string, method: string, options: unknown): Promise<unknown> {
    if (method === 'removeListener')
      return this.listeners.delete((options as { callbackId: string }).callbackId);
    if (method === 'removeAllListeners') {
      for (const [id, { source }] of this.listeners)
        if (source.startsWith(`${plugin}.`)) this.listeners.delete(id);
      return undefined;
    }
    this.calls.push({ method: `${plugin}.${method}`, options });
    return this.plugins[plugin][method](options ?? {});
  }

  private listen(source: string, callback: Listener['callback']): Promise<string> {
    const id = String(++this.lastId);
    this.listeners.set(id, { source, callback });
    for (const event of this.waiting.filter((event) => event.source === source)) {
      this.waiting.splice(this.waiting.indexOf(event), 1);
      afterThis(() => callback(event.data));
    }
    return Promise.resolve(id);
  }
}
