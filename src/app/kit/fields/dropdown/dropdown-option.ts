export interface DropdownOption<K = unknown> {
  key: K;
  label: string;
  /** A second line; an empty one takes its room too. */
  description?: string;
  disabled?: boolean;
}

export type DropdownFilter<O> = (searchText: string, option: O) => boolean;

/** Whether the label or the description holds the text, in capitals or not. */
export function holdsText(searchText: string, { label, description }: DropdownOption): boolean {
  const text = searchText.toLowerCase();
  return label.toLowerCase().includes(text) || !!description?.toLowerCase().includes(text);
}
