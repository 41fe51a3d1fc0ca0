/** One permission code, or several of which any one is enough. */
export type PermissionCode = string | readonly string[];

export function holdsAny(held: readonly string[], codes: PermissionCode | null | undefined): boolean {
  return [codes ?? []].flat().some((code) => code !== '' && held.includes(code));
}
