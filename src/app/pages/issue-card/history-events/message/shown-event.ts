import type { HistoryEvent } from '@app/models/history-event';
import type { QueuedHistoryEvent } from '@app/models/offline-actions/comment-create.async-action';

/** An event of the server, or a comment that waits on the phone. */
export type ShownEvent = HistoryEvent | QueuedHistoryEvent;
