export interface DocumentFilters {
  /** Document types, joined by commas. */
  readonly filter: string;
  /** Of instructions only. */
  readonly priority?: string;
  /** An instant in the first month of publication, or empty. */
  readonly publishFrom: string;
  readonly publishTo: string;
  readonly showExpired: boolean;
  readonly tags: readonly (string | number)[];
}

/** What the filters of one kind of documents begin with. */
export type OwnFilters = Pick<DocumentFilters, 'filter' | 'priority'>;

export const defaultFilters = (own: OwnFilters): DocumentFilters => ({
  ...own,
  publishFrom: '',
  publishTo: '',
  showExpired: true,
  tags: [],
});

/** Whether the filters hide anything that the list would show without them. */
export const narrows = (
  { filter, priority, publishFrom, publishTo, showExpired, tags }: DocumentFilters,
  own: OwnFilters,
): boolean =>
  filter !== own.filter ||
  priority !== own.priority ||
  !!publishFrom ||
  !!publishTo ||
  !showExpired ||
  tags.length > 0;
