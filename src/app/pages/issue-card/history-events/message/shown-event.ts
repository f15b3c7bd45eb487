import type { HistoryEvent } from '@app/models/history-event';
import type { QueuedHistoryEvent } from '@app/models/offline-actions/comment-create.async-action';

/** A message of the server, or one that still waits on the phone. */
export type ShownEvent = HistoryEvent | QueuedHistoryEvent;
