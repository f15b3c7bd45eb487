import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { IssueStatusesApiSource } from '@app/data/api-sources/issue-statuses.api-source';
import { IssueAssigneesDbSource } from '@app/data/db-sources/issue-assignees.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { StatusTransitionFormsDbSource } from '@app/data/db-sources/status-transition-forms.db-source';
import type { IssueAssignee } from '@app/models/issue-assignee';
import type { IssueStatus } from '@app/models/issue-status';
import type { StatusForm } from '@app/models/status-form';
import type { StatusTransitionForm, TransitionStatus } from '@app/models/status-transition-form';
import { withValuesOf } from './issue-changes';
import { ServerOrLocal } from './server-or-local';

/** The statuses that a ticket can take next. Offline these are the ones whose forms were downloaded. */
@Injectable({ providedIn: 'root' })
export class StatusesRepository {
  private readonly apiSource = inject(IssueStatusesApiSource);
  private readonly dbSource = inject(StatusTransitionFormsDbSource);
  private readonly assigneesDbSource = inject(IssueAssigneesDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getStatuses(issueNumber: number): Promise<Reading<IssueStatus[]>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getStatuses(issueNumber),
      fallback: () => this.getLocalStatuses(issueNumber),
    });
  }

  getForm(issueNumber: number, statusNumber: number): Promise<Reading<StatusForm>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.callStatusForm(issueNumber, statusNumber),
      fallback: () => this.getLocalForm(issueNumber, statusNumber),
    });
  }

  async getLocalStatuses(issueNumber: number): Promise<IssueStatus[]> {
    const forms = await this.dbSource.getIssueTransitionForms(issueNumber);
    return forms.map(({ status }) => toIssueStatus(status));
  }

  /**
   * The downloaded form with the ticket's latest stored values: those of the form may be days old, and a status change
   * sends all of them back.
   */
  async getLocalForm(issueNumber: number, statusNumber: number): Promise<StatusForm | undefined> {
    const form = await this.dbSource.getTransitionForm(issueNumber, statusNumber);
    if (!form) return undefined;
    const issue = await this.issuesDbSource.getIssue(issueNumber);
    return toStatusForm({ ...form, parameters: withValuesOf(issue, form.parameters) });
  }

  /** The people whom the form offers without a network, by group. */
  getLocalAssignees(issueNumber: number): Promise<IssueAssignee[]> {
    return this.assigneesDbSource.getIssueAssignees(issueNumber);
  }
}

const toIssueStatus = (status: TransitionStatus): IssueStatus => ({
  id: status.id,
  sequential_id: status.sequentialId,
  code: status.code,
  name: status.name,
  color: status.color,
  comment_required: status.commentRequired,
  button_name: status.buttonName,
  keep_deadline: status.keepDeadline,
});

const toStatusForm = (form: StatusTransitionForm): StatusForm => ({
  parameters: form.parameters,
  show_attachments_widget: Boolean(form.showAttachmentsWidget),
  show_time_entry_widget: Boolean(form.showTimeEntryWidget),
  show_assignee_widget: Boolean(form.showAssigneeWidget),
  attachments_required: Boolean(form.attachmentsRequired),
  time_entry_required: Boolean(form.timeEntryRequired),
  assignee_required: Boolean(form.assigneeRequired),
  check_list_is_filled: Boolean(form.checkListIsFilled),
});
