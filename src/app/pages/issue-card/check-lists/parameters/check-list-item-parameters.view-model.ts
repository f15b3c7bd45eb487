import { inject, Injectable, signal } from '@angular/core';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { CheckListItem, CheckListParameterFile } from '@app/models/check-list-item';
import { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import type { QueuedActionFile } from '@app/models/offline-actions/queued-action-file';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';

export type TextParameterKey = 'text_parameter' | 'string_parameter' | 'quantity_parameter';

const TEXT_PARAMETERS: readonly TextParameterKey[] = [
  'text_parameter',
  'string_parameter',
  'quantity_parameter',
];

interface CheckSource {
  issueTitle: string;
  activitySource: ActivitySource;
  completionOptionId: number | null;
}

/** The values of one point in the open form. */
@Injectable()
export class CheckListItemParametersViewModel {
  private readonly actionFilesService = inject(ActionFilesService);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  readonly queue = inject(AsyncUploadQueue);

  readonly item = signal<CheckListItem | undefined>(undefined);
  readonly initialAttachments = signal<AttachmentUpload[]>([]);

  /** Whether the server's values are known. If not, an empty value is not sent. */
  private isLoaded = false;

  async loadItem(initialItemState: CheckListItem): Promise<void> {
    const { issue_sequential_id, id } = initialItemState;
    const { value, isCopy } = await this.checkListItemsRepository.editCheckListItem(issue_sequential_id, id);
    const answer = isCopy ? undefined : value;
    this.isLoaded = !!answer;
    this.initialAttachments.set((answer?.files_parameter?.value ?? []).map(toAttachment));
    this.item.set(answer ?? emptyParametersItem(initialItemState));
  }

  changeValue(key: TextParameterKey, value: string): void {
    this.item.update((item) => item && { ...item, [key]: { ...item[key], value } });
  }

  /** Copies the files, so that they still exist when the check is sent. */
  async prepareAsyncAction(source: CheckSource): Promise<ChecklistItemCheckAsyncAction> {
    const item = this.item()!;
    const files = await this.prepareFiles();
    return new ChecklistItemCheckAsyncAction().initializeFromChecklistItem({
      ...source,
      itemId: item.id,
      name: item.name ?? '',
      issueSequentialId: item.issue_sequential_id,
      text: this.sentValue(item, 'text_parameter'),
      string: this.sentValue(item, 'string_parameter'),
      quantity: this.sentValue(item, 'quantity_parameter'),
      files: files.length || this.isLoaded ? files : null,
    });
  }

  private prepareFiles(): Promise<QueuedActionFile[]> {
    return this.actionFilesService.copyFiles(this.queue.items.map(({ attachment }) => attachment.fileInfo));
  }

  private sentValue(item: CheckListItem, key: TextParameterKey): string | undefined {
    const value = item[key] && String(item[key].value ?? '');
    return value || (this.isLoaded ? (value ?? undefined) : undefined);
  }
}

/** Offline the form begins empty, since the values of the list may be old. */
function emptyParametersItem(item: CheckListItem): CheckListItem {
  const emptied = TEXT_PARAMETERS.filter((key) => item[key]).map((key) => [key, { ...item[key], value: '' }]);
  const files = item.files_parameter && { files_parameter: { ...item.files_parameter, value: [] } };
  return { ...item, ...(Object.fromEntries(emptied) as object), ...files };
}

const toAttachment = (file: CheckListParameterFile): AttachmentUpload => ({
  usagePurpose: 'check_list_photo',
  fileInfo: {
    ...{ id: file.id, name: file.fileName, type: file.type, size: file.size },
    ...{ previewUrl: file.previewUrl ?? '', thumbPreviewUrl: file.thumbPreviewUrl ?? undefined },
    ...{ isTooBig: false, optimizedBlob: null, fileInstance: null },
  },
});
