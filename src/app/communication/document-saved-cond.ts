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

/** What a document list shows; the list page and its filter sheet share it, and it outlives both. */
export interface DocumentSavedCond {
  search: { filters: DocumentFilters; searchText: string };
  /** 0 for all, 1 for the to-dos. */
  tabIndex: number;
}

type Kinds = Pick<DocumentFilters, 'filter' | 'priority'>;

export const defaultFilters = (only: Kinds): DocumentFilters => ({
  ...only,
  publishFrom: '',
  publishTo: '',
  showExpired: true,
  tags: [],
});

export const defaultCond = (only: Kinds): DocumentSavedCond => ({
  search: { filters: defaultFilters(only), searchText: '' },
  tabIndex: 0,
});

/** Whether the filters hide anything that the list would show without them. */
export const narrows = (
  { filter, priority, publishFrom, publishTo, showExpired, tags }: DocumentFilters,
  only: Kinds,
): boolean =>
  filter !== only.filter ||
  priority !== only.priority ||
  !!publishFrom ||
  !!publishTo ||
  !showExpired ||
  tags.length > 0;
