import { inject } from '@angular/core';
import { PagedList } from '@app/core/lists/paged-list';
import type { LoadPage } from '@app/core/lists/paged-rows';
import { mergeParameters } from '@app/data/repositories/issue-changes';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';

/** A list of tickets that follows every change. A ticket that the agent may no longer see leaves it. */
export function issueList(loadPage: LoadPage<Issue>, by: () => unknown): PagedList<Issue> {
  const permissions = inject(PermissionsService);
  const isVisible = (issue: Issue) => permissions.maySee(issue);
  return new PagedList(loadPage, { kind: 'issue', by, isVisible, renew });
}

/** A ticket's card may lack parameters that only lists have, so the row's are kept. */
const renew = (row: Issue, changed: Issue): Issue => ({
  ...row,
  ...changed,
  parameters: mergeParameters(row.parameters, changed.parameters),
});
