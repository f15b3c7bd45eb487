/*
 * Why an action failed. The values are stored on the phone. Several kinds of actions use the same values, so a code has
 * its meaning only together with the action's type.
 */

export enum AsyncActionCommonErrorCode {
  USER_FORCE_LOGGED_OUT = 'user_force_logged_out',
}

/** For all kinds of actions that have files. */
export enum ActionFilesErrorCode {
  FILES_REMOVED = 'files_removed',
  FILE_UPLOAD_ERROR = 'file_upload_error',
  FILE_UPLOAD_NETWORK_ERROR = 'file_upload_network_error',
}

export enum CommentCreateErrorCode {
  UNKNOWN = 'unknown',
  FILES_REMOVED = 'files_removed',
  FILE_UPLOAD_ERROR = 'file_upload_error',
  COMMENT_PUBLISH_ERROR = 'comment_publish_error',
  FILE_UPLOAD_NETWORK_ERROR = 'file_upload_network_error',
}

export enum ChecklistItemCheckErrorCode {
  UNKNOWN = 'unknown',
  STATE_MISMATCH = 'state_mismatch',
  FILES_REMOVED = 'files_removed',
  FILE_UPLOAD_ERROR = 'file_upload_error',
  FILE_UPLOAD_NETWORK_ERROR = 'file_upload_network_error',
  CHECKLIST_ITEM_CHECK_ERROR = 'checklist_item_check_error',
  CHECKLIST_ITEM_CHECK_VALIDATION_ERROR = 'checklist_item_check_validation_error',
}

export enum TimeEntryCreateErrorCode {
  UNKNOWN = 'unknown',
  TIME_ENTRY_CREATE_LOGGED_AT_ERROR = 'time_entry_create_logged_at_error',
  TIME_ENTRY_CREATE_CUSTOM_PARAMETERS_ERROR = 'time_entry_create_custom_parameters_error',
  TIME_ENTRY_CREATE_ERROR = 'time_entry_create_error',
  TIME_ENTRY_CREATE_EARLIER_VERSION_SENT = 'time_entry_create_earlier_version_sent',
}

export enum IssueParameterEditErrorCode {
  UNKNOWN = 'unknown',
  ISSUE_PARAMETER_EDIT_ERROR = 'issue_parameter_edit_error',
}

export enum IssueStatusChangeErrorCode {
  UNKNOWN = 'unknown',
  FILES_REMOVED = 'files_removed',
  FILE_UPLOAD_ERROR = 'file_upload_error',
  FILE_UPLOAD_NETWORK_ERROR = 'file_upload_network_error',
  ISSUE_STATUS_CHANGE_ERROR = 'status_change_error',
  ISSUE_STATUS_CHANGE_VALIDATION_ERROR = 'status_change_validation_error',
}
