import { inject, Injectable, signal } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import { ownValue } from '@app/core/records/own-changes';
import { TextNormalizer } from '@app/core/shared/text-normalizer';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { Issue } from '@app/models/issue';
import type {
  ChosenAssignee,
  IssueStatusChangeAsyncAction,
} from '@app/models/offline-actions/issue-status-change.async-action';
import type { QueuedStatusFile } from '@app/models/offline-actions/queued-action-file';
import type { TimeEntryParams } from '@app/models/time-entry-params';
import { ownFileName } from '@app/services/offline-actions/action-files.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import { TranslateService } from '@ngx-translate/core';
import type { AssigneeAndGroup } from './assignee-and-group';

/** The values that are neither custom parameters nor files. */
export interface StatusFormValues {
  /** ISO text. */
  delayTo?: string;
  timeEntry?: TimeEntryParams;
  /** Undefined keeps the ticket's assignee and group. */
  assigneeAndGroup?: AssigneeAndGroup;
  comment: string;
  isPublic: boolean;
}

/** The values of one open status form. */
@Injectable()
export class StatusFormViewModel {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly permissionsService = inject(PermissionsService);
  private readonly settingsModel = inject(SettingsModel);
  private readonly translate = inject(TranslateService);
  private readonly parameters = inject(FormParameters);
  readonly queue = inject(AsyncUploadQueue);

  readonly values = signal<StatusFormValues>({ comment: '', isPublic: false });
  readonly customParameters = this.parameters.list.asReadonly();
  readonly canAddPublicComments = signal(false);
  /** The parameters' values before the agent changed them, by code. */
  openedParameters: Record<string, unknown> = {};

  /** The corrected action's files by their `FileInfo`, which the upload queue returns unchanged. */
  readonly keptFiles = new Map<FileInfo, QueuedStatusFile>();

  initFromIssue(issue: Issue, customParameters: readonly CustomParameter[]): void {
    this.canAddPublicComments.set(this.permissionsService.hasPermission('add_public_comments', issue));
    const isPublicByDefault = this.settingsModel.getSetting('default_status_comment_publicity') === true;
    this.change({ isPublic: this.canAddPublicComments() && isPublicByDefault });
    this.show(customParameters);
  }

  initFromAsyncAction(
    action: IssueStatusChangeAsyncAction,
    issue: Issue,
    customParameters: readonly CustomParameter[],
  ): void {
    this.canAddPublicComments.set(this.permissionsService.hasPermission('add_public_comments', issue));
    this.values.set({
      delayTo: this.delayOf(action),
      timeEntry: action.timeEntry ?? undefined,
      assigneeAndGroup: this.assigneeOf(action),
      comment: TextNormalizer.restoreLineWrap(action.comment ?? ''),
      isPublic: action.isPublic,
    });
    // Also values that the agent has emptied, so that the ticket's own don't come back.
    const { customParameters: entered, openedParameters: opened } = action;
    this.show(customParameters, (parameter) => {
      const { code, value } = parameter;
      if (!(code in entered)) return value;
      return opened ? ownValue(parameter, opened[code], entered[code]) : entered[code];
    });
    this.keep(action.attachments);
  }

  change(changes: Partial<StatusFormValues>): void {
    this.values.update((values) => ({ ...values, ...changes }));
  }

  private show(
    parameters: readonly CustomParameter[],
    valueOf = ({ value }: CustomParameter): unknown => value,
  ): void {
    this.openedParameters = Object.fromEntries(parameters.map(({ code, value }) => [code, value]));
    this.parameters.list.set(
      parameters.map((parameter) => ({ ...parameter, value: valueOf(parameter), editable: true })),
    );
  }

  private delayOf({ delayTo }: IssueStatusChangeAsyncAction): string | undefined {
    if (!delayTo) return undefined;
    const { date, hour, minute } = delayTo;
    return this.dateNormalizer.toIsoWithoutChangeTime(`${date} ${hour}:${minute}`);
  }

  private assigneeOf({ assignee, group }: IssueStatusChangeAsyncAction): AssigneeAndGroup | undefined {
    if (!assignee || !group) return undefined;
    const isSomebody = ({ id }: ChosenAssignee) => id !== '';
    if (!isSomebody(assignee) && !isSomebody(group)) {
      const name = this.translate.instant('modals.employees.without-assignee') as string;
      return { assignee: { id: '', name } };
    }
    return {
      ...(isSomebody(assignee) && { assignee }),
      ...(isSomebody(group) && { group }),
    };
  }

  /** A file that was uploaded stays in the action even if its copy on the phone is gone. */
  private keep(files: readonly QueuedStatusFile[]): void {
    for (const entry of files) {
      const file = entry.file ?? (entry.id ? placeholder(entry) : undefined);
      if (file) this.keptFiles.set(file, entry);
    }
    const attachments = [...this.keptFiles].map(([fileInfo, { isPublic }]) => ({
      fileInfo,
      is_public: isPublic,
    }));
    this.queue.setInitialItems(attachments);
  }
}

const placeholder = ({ id, fileName }: QueuedStatusFile): FileInfo => ({
  ...{ id, name: ownFileName(fileName), size: 0, type: '', isTooBig: false },
  ...{ optimizedBlob: null, fileInstance: null, previewUrl: '' },
});
