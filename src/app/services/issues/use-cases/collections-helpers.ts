import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import type { PagedList } from '@app/core/lists/paged-list';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { mergeParameters } from '@app/data/repositories/issue-changes';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';

/** Puts a changed ticket back into a list. */
@Injectable({ providedIn: 'root' })
export class CollectionsHelpers {
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly permissionsService = inject(PermissionsService);

  /** Returns false when the ticket was not in the list, which then has to be loaded anew. */
  updateList(list: PagedList<Issue>, changed: Issue): boolean {
    const rows = this.updateCollectionIssue(list.items(), changed);
    const latest = rows?.find(({ id }) => id === changed.id);
    if (latest) list.update(latest);
    else if (rows) list.remove(changed.id);
    return !!rows;
  }

  /**
   * Returns the new list, without the ticket if the agent may no longer see it. Returns nothing when the ticket was not
   * in the list, which must then be loaded again.
   */
  updateCollectionIssue(list: readonly Issue[], changed: Issue): Issue[] | undefined {
    const entry = list.find(({ id }) => id === changed.id);
    if (!entry) return undefined;
    if (!this.permissionsService.maySee(changed)) {
      this.forget(changed);
      return list.filter((issue) => issue !== entry);
    }
    const issue = { ...changed, parameters: mergeParameters(entry.parameters, changed.parameters) };
    return list.map((other) => (other === entry ? issue : other));
  }

  /** The list doesn't wait for the deletion. */
  private forget({ sequential_id }: Issue): void {
    this.issuesDbSource
      .removeIssue(sequential_id)
      .catch((error: unknown) => this.errorTracker.sendError(error));
  }
}
