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
