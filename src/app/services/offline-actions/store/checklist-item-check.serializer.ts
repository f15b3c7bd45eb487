import { inject, Injectable } from '@angular/core';
import { ChecklistItemCheckAction } from '@app/data/entities/async-action.entity';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import type { QueuedActionFile } from '@app/models/offline-actions/queued-action-file';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionSerializer, readAttachments } from './async-action.serializer';

@Injectable({ providedIn: 'root' })
export class ChecklistItemCheckSerializer extends AsyncActionSerializer<
  ChecklistItemCheckAsyncAction,
  ChecklistItemCheckAction
> {
  readonly type = AsyncActionType.CHECKLIST_ITEM_CHECK;
  readonly relation = 'checklistItemCheckAction';
  readonly entity = ChecklistItemCheckAction;
  protected readonly action = ChecklistItemCheckAsyncAction;
  private readonly actionFilesService = inject(ActionFilesService);

  protected override toDetail({ files }: ChecklistItemCheckAsyncAction): Partial<ChecklistItemCheckAction> {
    return {
      files:
        files?.map(({ id, fileName, contentType }) => ({ id, fileName, contentType, file: null })) ?? null,
    };
  }

  protected override async fromDetail({
    files,
    completionOptionId,
  }: ChecklistItemCheckAction): Promise<Partial<ChecklistItemCheckAsyncAction>> {
    const entries = files as QueuedActionFile[] | null;
    return {
      files: entries && (await readAttachments(entries, (entry) => this.deserializeAttachment(entry))),
      completionOptionId: completionOptionId || null,
    };
  }

  private async deserializeAttachment(entry: QueuedActionFile): Promise<QueuedActionFile> {
    return { ...entry, file: entry.id ? null : await this.actionFilesService.readCopy(entry) };
  }
}
