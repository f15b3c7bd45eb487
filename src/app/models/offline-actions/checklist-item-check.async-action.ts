import type { ActivitySource } from '@app/models/activity-source';
import { AsyncActionBase, AsyncActionType } from './async-action.base';
import type { QueuedActionFile } from './queued-action-file';

export interface ChecklistItemInput {
  itemId: number;
  /** The name of the item. */
  name: string;
  text?: string | null;
  string?: string | null;
  quantity?: string | null;
  issueSequentialId: number;
  issueTitle: string;
  files?: QueuedActionFile[] | null;
  activitySource: ActivitySource;
  completionOptionId?: number | null;
}

export class ChecklistItemCheckAsyncAction extends AsyncActionBase {
  readonly type = AsyncActionType.CHECKLIST_ITEM_CHECK;

  itemId!: number;
  itemName!: string;
  /** The item's parameters by their kind. */
  text?: string | null;
  string?: string | null;
  quantity?: string | null;
  /** Null keeps the files that the server has. */
  files!: QueuedActionFile[] | null;
  activitySource!: ActivitySource;
  completionOptionId!: number | null;
  /** The server's reasons for a refusal. */
  errors?: string | null;

  /** Whether the item has parameters. A completion option is not one. */
  get parametersExists(): boolean {
    return Boolean(this.text || this.string || this.quantity || this.files?.length);
  }

  initializeFromChecklistItem({
    name,
    files = [],
    completionOptionId = null,
    ...fields
  }: ChecklistItemInput): this {
    this.initDefaults();
    return Object.assign(this, fields, { itemName: name, files, completionOptionId });
  }
}
