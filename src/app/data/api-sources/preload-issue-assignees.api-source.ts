import { Injectable } from '@angular/core';
import type { Issue } from '@app/models/issue';
import type { IssueAssignee } from '@app/models/issue-assignee';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { PreloadApiSourceBase } from './preload.api-source.base';

const COLLECTION_TYPE = 'status_change_form';

@Injectable({ providedIn: 'root' })
export class PreloadIssueAssigneesApiSource extends PreloadApiSourceBase {
  /** The people whom the form of a status change offers for the ticket. */
  getIssueAssignees(
    { coexecutors }: Pick<Issue, 'coexecutors'>,
    page = 1,
  ): Promise<HttpClientResult<[assignees: IssueAssignee[], isLastPage: boolean]>> {
    return this.preload('collections/assignees', {
      page,
      active: true,
      group: false,
      include_selected: true,
      include_blank: false,
      with_inactive: true,
      excluded_employee_ids: (coexecutors ?? []).map(({ user }) => user.id),
      employee_role_action: 'assign_employee_or_coexecutor',
      group_role_action: 'show',
      collection_type: COLLECTION_TYPE,
    });
  }
}
