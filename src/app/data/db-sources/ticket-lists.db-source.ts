import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';

/** The check lists and lists of files that the document store holds for tickets. Old ones are deleted to save room. */
@Injectable({ providedIn: 'root' })
export class TicketListsDbSource {
  private readonly db = inject(DbService);

  /** The numbers of the tickets whose lists no screen has asked for since then. */
  unusedSince(moment: number): number[] {
    const used = this.usedSince(moment);
    return [...this.usedSince(0)].filter((ticket) => !used.has(ticket));
  }

  usedSince(moment: number): Set<number> {
    if (!this.db.isLoaded) return new Set();
    const lists = this.db.loadedListsCollection.data.filter(({ usedAt = 0 }) => usedAt >= moment);
    return new Set(lists.flatMap(({ ticket }) => ticket ?? []));
  }

  /** The numbers of the stored tickets that were done by then. */
  completedBefore(moment: number): number[] {
    if (!this.db.isLoaded) return [];
    return this.db.issuesCollection.data
      .filter(({ completed_at }) => completed_at && Date.parse(completed_at) < moment)
      .map(({ sequential_id }) => sequential_id);
  }

  removeTicket(ticket: number): void {
    this.db.issuesCollection.findAndRemove({ sequential_id: ticket });
  }

  /** Afterwards the lists count as never loaded. */
  remove(ticket: number): void {
    this.db.checkListItemsCollection.findAndRemove({ issue_sequential_id: ticket });
    this.db.attachmentsCollection.findAndRemove({ owner_sequential_id: ticket, owner_type: 'Issue' });
    this.db.loadedListsCollection.findAndRemove({ ticket });
  }
}
