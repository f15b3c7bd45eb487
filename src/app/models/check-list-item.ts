export type CheckListItemKind = 'point' | 'header';
export type CheckListResult = 'success' | 'failed';
export type CheckListItemValueType = 'text' | 'files' | 'string' | 'quantity';

/** A result that the agent may choose for a point. */
export interface CompletionOption {
  id: number;
  kind: CheckListResult;
  label: string;
}

export interface CheckListParameterFile {
  id: number;
  fileName: string;
  /** Its MIME type. */
  type: string;
  size: number;
  previewUrl?: string | null;
  thumbPreviewUrl?: string | null;
}

/** A value that is asked for when a point is checked. */
export interface CheckListItemParameter<Value = string | number> {
  id: number;
  paramType: CheckListItemValueType;
  /** A parameter without a name is called after its kind. */
  name?: string | null;
  required: boolean;
  value?: Value | null;
}

/** A status that a ticket can enter or leave only when the point is checked. */
export interface RequiredStatus {
  id: number;
  name: string;
}

export interface CheckListItem {
  id: number;
  issue_sequential_id: number;
  position: number;
  name?: string;
  item_type: CheckListItemKind;
  required?: boolean;
  required_from_statuses?: RequiredStatus[] | null;
  required_to_statuses?: RequiredStatus[] | null;
  visible_for_clients?: boolean;
  planned_execution_in_hours?: number | null;
  checked: boolean;
  checked_by_user?: string | null;
  checked_at?: string | null;
  completion_result?: CheckListResult | null;
  completion_options?: CompletionOption[] | null;
  text_parameter?: CheckListItemParameter | null;
  string_parameter?: CheckListItemParameter | null;
  quantity_parameter?: CheckListItemParameter | null;
  files_parameter?: CheckListItemParameter<CheckListParameterFile[]> | null;
  /** Only headers have children. */
  children?: CheckListItem[] | null;
  [key: string]: unknown;
}
