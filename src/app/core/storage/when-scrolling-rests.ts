import { debounce } from '../../kit/debounce';

/** Stores a list that grows as the user scrolls: once that rests, for its thousands aren't written anew with each page. */
export const whenScrollingRests = (store: () => void): (() => void) => debounce(store, 1000);
