import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** The form for changing a ticket to a status. */
export interface StatusForm {
  parameters: CustomParameter[];
  show_attachments_widget: boolean;
  show_time_entry_widget: boolean;
  show_assignee_widget: boolean;
  attachments_required: boolean;
  time_entry_required: boolean;
  assignee_required: boolean;
  check_list_is_filled: boolean;
}
