import { fresherAnswer, isStoredCopy } from '@app/core/records/stored-copy';
import { type PagedCollection, type PagedRecords } from '@app/models/paged';
import { type HttpClientResult, isNewHttpClientResult } from '@kit/http/http-client-result';

type ListBody<T> = PagedCollection<T> | PagedRecords<T> | readonly T[];

/** What repositories answer for a list: its body, bare or in an envelope, or nothing. */
export type ListAnswer<T> = ListBody<T> | HttpClientResult<ListBody<T>> | null | undefined;

export interface Page<T> {
  rows: readonly T[];
  totalCount: number;
  totalPages: number;
}

/** The page in an answer; nothing when the list could not be had. A list that comes whole is its only page. */
export function pageOf<T>(answer: ListAnswer<T>): Page<T> | undefined {
  const body = bodyOf(answer);
  if (!body || typeof body !== 'object') return undefined;
  const rows = rowsOf(body);
  if (!Array.isArray(rows)) return undefined;
  const { totalCount = rows.length, totalPages = 1 } = body as Partial<Page<T>>;
  return { rows, totalCount, totalPages };
}

/** The phone answered in the server's place. */
export const isCopy = (answer: ListAnswer<unknown>): boolean => parts(answer).some(isStoredCopy);

/** What the server may still say in place of such an answer. */
export const fresherList = <T>(answer: ListAnswer<T>): Promise<ListAnswer<T>> | undefined =>
  parts(answer)
    .map((part) => fresherAnswer(part) as Promise<ListAnswer<T>> | undefined)
    .find((fresher) => fresher !== undefined);

function bodyOf<T>(answer: ListAnswer<T>): ListBody<T> | null | undefined {
  return isNewHttpClientResult(answer) ? answer.data : answer;
}

function rowsOf<T>(body: ListBody<T>): readonly T[] {
  if ('records' in body) return body.records;
  return 'collection' in body ? body.collection : body;
}

/** Whoever marks a copy may hold it with its envelope or without. */
const parts = (answer: ListAnswer<unknown>): object[] =>
  [answer, bodyOf(answer)].flatMap((part) => (part && typeof part === 'object' ? [part] : []));
