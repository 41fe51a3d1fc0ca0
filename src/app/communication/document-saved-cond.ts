export interface DocumentFilters {
  readonly filter: string;
  /** Of instructions only. */
  readonly priority?: string;
  readonly publishFrom: string;
  readonly publishTo: string;
  readonly showExpired: boolean;
  readonly tags: readonly (string | number)[];
}

/** What a document list shows; the list page and its filter sheet share it, and it outlives both. */
export interface DocumentSavedCond {
  search: { filters: DocumentFilters; page: number; searchText: string; size: number; sortBy: string };
  tabIndex: number;
}

export function defaultCond(only: Pick<DocumentFilters, 'filter' | 'priority'>): DocumentSavedCond {
  const filters = { ...only, publishFrom: '', publishTo: '', showExpired: true, tags: [] };
  const sortBy = 'publishDateTime:desc,engTitle:asc';
  return { search: { filters, page: 0, searchText: '', size: 10, sortBy }, tabIndex: 0 };
}
