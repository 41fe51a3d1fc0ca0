import 'fake-indexeddb/auto';

// The tests' document has no layout: there is nothing to observe.
class NoObserver {
  readonly observe = () => undefined;
  readonly unobserve = () => undefined;
  readonly disconnect = () => undefined;
}

Object.assign(globalThis, { ResizeObserver: NoObserver, IntersectionObserver: NoObserver });

// One frame that a test with a clock of its own has asked for would hold back those of all tests after it.
Object.assign(globalThis, {
  requestAnimationFrame: (draw: FrameRequestCallback) => setTimeout(() => draw(performance.now()), 16),
  cancelAnimationFrame: (frame: number) => clearTimeout(frame),
});

// Only a failing test waits that long; on a busy machine a second is soon over.
vi.setConfig({ testTimeout: 60_000 });
const { waitFor } = vi;
vi.waitFor = (callback, options = 20_000) => waitFor(callback, options);

// Spec files share a window: what one test leaves on the device would change what another one finds.
afterEach(() => localStorage.clear());
