export type CheckListItemKind = 'point' | 'header';
export type CheckListResult = 'success' | 'failed';
export type CheckListItemValueType = 'text' | 'files' | 'string' | 'quantity';

export interface CheckListItem {
  id: number;
  issue_sequential_id: number;
  position: number;
  item_type: CheckListItemKind;
  checked: boolean;
  completion_result?: CheckListResult | null;
  children: CheckListItem[];
  [key: string]: unknown;
}
