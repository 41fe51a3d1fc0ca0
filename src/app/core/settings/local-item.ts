/** The stored text, or null. Whoever keeps JSON under a key parses it. */
export function getLocalItem(key: string): string | null {
  return localStorage.getItem(key);
}

/** Keeps the value's text form; a record is passed as JSON text. Without a value the key is removed. */
export function setLocalItem(key: string, value?: string | number | boolean | null): void {
  if (value === undefined || value === null) removeLocalItem(key);
  else localStorage.setItem(key, String(value));
}

export function removeLocalItem(...keys: string[]): void {
  keys.forEach((key) => localStorage.removeItem(key));
}

/** The record kept as JSON under a key; null when there is none or it can't be read. */
export function getLocalRecord<T>(key: string): T | null {
  try {
    return JSON.parse(getLocalItem(key) ?? 'null') as T | null;
  } catch {
    return null;
  }
}
