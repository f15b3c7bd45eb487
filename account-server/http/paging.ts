import { type Fields, number } from './values';

const PAGE_SIZE = 20;

export function pageOf<T>(rows: T[], query: Fields, size = PAGE_SIZE) {
  const page = Math.max(1, number(query['page']) ?? 1);
  return {
    rows: rows.slice((page - 1) * size, page * size),
    page,
    totalCount: rows.length,
    totalPages: Math.ceil(rows.length / size),
    isLast: page * size >= rows.length,
  };
}

/** The three forms in which the API pages its lists. */

export function collection<T, R>(rows: T[], query: Fields, present: (row: T) => R) {
  const { rows: shown, totalCount, totalPages } = pageOf(rows, query);
  return { collection: shown.map(present), totalCount, totalPages };
}

export function records<T, R>(rows: T[], query: Fields, present: (row: T) => R, size = PAGE_SIZE) {
  const { rows: shown, totalCount, totalPages } = pageOf(rows, query, size);
  return { records: shown.map(present), totalCount, totalPages };
}

export function pair<T, R>(rows: T[], query: Fields, present: (row: T) => R): [R[], boolean] {
  const { rows: shown, isLast } = pageOf(rows, query);
  return [shown.map(present), isLast];
}
