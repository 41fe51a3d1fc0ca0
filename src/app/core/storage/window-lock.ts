/**
 * Runs the work once no other window of the app does work of that name: all of them share the database and the session.
 * A web view that knows no such locks has but one window.
 */
export function inOneWindow<T>(name: string, work: () => Promise<T>): Promise<T> {
  return navigator.locks ? navigator.locks.request(name, work) : work();
}

/** Runs the work unless a window is at it already. */
export async function unlessAtIt(name: string, work: () => Promise<void>): Promise<void> {
  if (!navigator.locks) return work();
  await navigator.locks.request(name, { ifAvailable: true }, async (lock) => {
    if (lock) await work();
  });
}

/** Whether a window does work of that name just now. */
export async function isAtIt(name: string): Promise<boolean> {
  const locks = await navigator.locks?.query();
  return !!locks?.held?.some((lock) => lock.name === name);
}
