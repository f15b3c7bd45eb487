/** The two shapes in which the server answers lists. */
export interface PagedRecords<T> {
  records: T[];
  totalCount: number;
  totalPages: number;
}

export interface PagedCollection<T> {
  collection: T[];
  totalCount: number;
  totalPages: number;
}

/**
 * What a repository answers when the server gave no list. It reads like an empty one, but a screen that would
 * say "nothing found" can tell the two apart.
 */
export const UNANSWERED_LIST: PagedCollection<never> = Object.freeze({
  collection: [],
  totalCount: 0,
  totalPages: 1,
});

export const UNANSWERED_RECORDS: PagedRecords<never> = Object.freeze({
  records: [],
  totalCount: 0,
  totalPages: 1,
});

/** The same for lists that come whole. */
export const UNANSWERED_ITEMS: never[] = [];
Object.freeze(UNANSWERED_ITEMS);
