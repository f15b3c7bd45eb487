import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** A status as the preloaded forms name it: the keys of `IssueStatus` in camelCase. */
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

/** What a ticket asks for on its way to one status, kept for work without a network. */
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
