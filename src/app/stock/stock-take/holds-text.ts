/** Whether one of the texts contains what the user searches for, whatever its case and the spaces around it. */
export function holdsText(searched: string, texts: readonly (string | null | undefined)[]): boolean {
  const part = searched.trim().toUpperCase();
  return texts.some((text) => (text ?? '').toUpperCase().includes(part));
}
