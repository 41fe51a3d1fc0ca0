/** Everything but the app's own files: the API and other hosts, the file storage among them. */
function needsNetwork(address: string | URL): boolean {
  const url = new URL(address, location.href);
  if (!url.protocol.startsWith('http')) return false;
  return url.origin !== location.origin || url.pathname.includes('/brellin-workplace-app-api/');
}

/** Makes the browser behave as without a network whenever `offline` says so. */
export function cutNetworkWhile(offline: () => boolean): void {
  const online = Object.getOwnPropertyDescriptor(Navigator.prototype, 'onLine');
  Object.defineProperty(navigator, 'onLine', {
    configurable: true,
    get: () => !offline() && online?.get?.call(navigator),
  });

  const fetch = window.fetch.bind(window);
  window.fetch = (input, init) =>
    offline() && needsNetwork(input instanceof Request ? input.url : input)
      ? Promise.reject(new TypeError('Failed to fetch'))
      : fetch(input, init);

  const { open, send } = XMLHttpRequest.prototype;
  const addresses = new WeakMap<XMLHttpRequest, string | URL>();
  XMLHttpRequest.prototype.open = function (this: XMLHttpRequest, ...args: unknown[]) {
    addresses.set(this, args[1] as string | URL);
    open.apply(this, args as unknown as Parameters<typeof open>);
  };
  XMLHttpRequest.prototype.send = function (body) {
    if (!offline() || !needsNetwork(addresses.get(this) ?? '')) return send.call(this, body);
    setTimeout(() => {
      this.dispatchEvent(new ProgressEvent('error'));
      this.dispatchEvent(new ProgressEvent('loadend'));
    });
  };
}
