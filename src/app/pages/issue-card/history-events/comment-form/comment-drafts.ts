import { inject, Injectable } from '@angular/core';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { joined, type NewEvent } from './new-event';

/** Unsent comments of closed pages. They are kept until the agent comes back to the ticket or signs out. */
@Injectable({ providedIn: 'root' })
export class CommentDrafts {
  private readonly formFiles = inject(FormFilesService);
  private readonly drafts = new Map<number, NewEvent>();

  /**
   * @param ended the session in which the comment was written. After a sign-out the page closes later, and its comment
   * is dropped.
   */
  keep(ticket: number, draft: NewEvent, ended: AbortSignal): void {
    if (!draft.text.trim() && !draft.files.length) return;
    if (ended.aborted) return this.formFiles.drop(draft.files);
    // There may be a draft already, when a comment comes back because its files could not be copied.
    const other = this.drafts.get(ticket);
    this.drafts.set(ticket, other ? joined(draft, other) : draft);
    ended.addEventListener('abort', () => this.formFiles.drop(this.take(ticket)?.files ?? []));
  }

  take(ticket: number): NewEvent | undefined {
    const draft = this.drafts.get(ticket);
    this.drafts.delete(ticket);
    return draft;
  }
}
