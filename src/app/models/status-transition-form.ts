import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** A status in the downloaded forms: `IssueStatus` with camelCase names. */
export interface TransitionStatus {
  id: number;
  sequentialId: number;
  code: string;
  name: string;
  color: string;
  commentRequired: boolean;
  buttonName: string;
  keepDeadline: boolean;
}

/** The form for changing a ticket to one status, downloaded for work without a network. */
export interface StatusTransitionForm {
  status: TransitionStatus;
  issueSequentialId: number;
  parameters: CustomParameter[];
  showAttachmentsWidget?: boolean;
  showTimeEntryWidget?: boolean;
  showAssigneeWidget?: boolean;
  attachmentsRequired?: boolean;
  timeEntryRequired?: boolean;
  assigneeRequired?: boolean;
  checkListIsFilled?: boolean;
}
