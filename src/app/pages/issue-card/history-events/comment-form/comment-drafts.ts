import { inject, Injectable } from '@angular/core';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { joined, type NewEvent } from './new-event';

/** What was being written when its page closed, until the agent comes back to the ticket or signs out. */
@Injectable({ providedIn: 'root' })
export class CommentDrafts {
  private readonly formFiles = inject(FormFilesService);
  private readonly drafts = new Map<number, NewEvent>();

  /** @param mark that of the agent who wrote it: pages of one who signs out close later. */
  keep(ticket: number, draft: NewEvent, ended: AbortSignal): void {
    if (!draft.text.trim() && !draft.files.length) return;
    if (ended.aborted) return this.formFiles.drop(draft.files);
    // The files of a sent comment may turn out to be lost when the next one is a draft already.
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
