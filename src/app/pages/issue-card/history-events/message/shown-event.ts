import type { HistoryEvent } from '@app/data/models/history-event';
import type { QueuedHistoryEvent } from '@app/services/offline-actions/actions/comment-create.async-action';

/** A message of the server, or one that still waits on the phone. */
export type ShownEvent = HistoryEvent | QueuedHistoryEvent;
