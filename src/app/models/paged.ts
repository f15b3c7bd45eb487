/** The two forms in which the server sends a page of a list. */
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
