import { inject, Injectable } from '@angular/core';
import { type SessionMark, SignedInSession } from '@app/core/session/signed-in-session';
import { FormFilesService } from '@app/modals/add-attachment/form-files.service';
import { joined, type NewEvent } from './new-event';

/** What was being written when its page closed, until the agent comes back to the ticket or signs out. */
@Injectable({ providedIn: 'root' })
export class CommentDrafts {
  private readonly formFiles = inject(FormFilesService);
  private readonly session = inject(SignedInSession);
  private readonly drafts = new Map<number, NewEvent>();

  /** @param mark that of the agent who wrote it: pages of one who signs out close later. */
  keep(ticket: number, draft: NewEvent, mark: SessionMark): void {
    if (!draft.text.trim() && !draft.files.length) return;
    if (!this.session.holds(mark)) return this.formFiles.drop(draft.files);
    // The files of a sent comment may turn out to be lost when the next one is a draft already.
    const other = this.drafts.get(ticket);
    this.drafts.set(ticket, other ? joined(draft, other) : draft);
    mark.ended.addEventListener('abort', () => this.formFiles.drop(this.take(ticket)?.files ?? []));
  }

  take(ticket: number): NewEvent | undefined {
    const draft = this.drafts.get(ticket);
    this.drafts.delete(ticket);
    return draft;
  }
}
