import { Pipe, type PipeTransform } from '@angular/core';
import type {
  CommentCreateAsyncAction,
  QueuedHistoryEvent,
} from '@app/models/offline-actions/comment-create.async-action';

/** Turns a queued comment into an event. Returns the same object until the comment changes. */
@Pipe({ name: 'queuedEvent' })
export class QueuedEventPipe implements PipeTransform {
  transform(action: CommentCreateAsyncAction): QueuedHistoryEvent {
    return action.historyEvent;
  }
}
