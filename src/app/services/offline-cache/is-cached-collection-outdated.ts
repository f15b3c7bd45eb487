import type { Issue } from '@app/models/issue';
import { type CachedCollection, PreloadCollection } from './issue-cache-entry';

type ComparedIssue = Pick<Issue, 'status'> & Partial<Pick<Issue, 'spent_time_total'>>;

/** Whether the ticket has changed since the copy was made. A copy doesn't become outdated by age. */
export function isCachedCollectionOutdated(
  collection: PreloadCollection,
  { payload }: CachedCollection,
  issue: ComparedIssue,
): boolean {
  switch (collection) {
    case PreloadCollection.STATUSES:
    case PreloadCollection.ASSIGNEES:
      return Boolean(payload?.actualStatusCode) && payload?.actualStatusCode !== issue.status.code;
    case PreloadCollection.TIME_ENTRIES: {
      const hours = payload?.actualSpentTimeTotal;
      return hours != null && hours.toFixed(2) !== issue.spent_time_total?.toFixed(2);
    }
    default:
      return false;
  }
}
