import { inject, Injectable } from '@angular/core';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { IssueStatus } from '@app/models/issue-status';
import { CustomParameterValidator } from '@app/components/custom-parameters/custom-parameter-validator';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import {
  type DelayTo,
  IssueStatusChangeAsyncAction,
  type StatusChangeFormData,
} from '@app/models/offline-actions/issue-status-change.async-action';
import type { QueuedStatusFile } from '@app/models/offline-actions/queued-action-file';
import { TextNormalizer } from '@app/core/shared/text-normalizer';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { emptyParameterValue } from '@app/core/shared/empty-parameter-value';
import { DateNormalizer } from '@kit/date-time/date-normalizer';
import type { AssigneeAndGroup } from './assignee-and-group';
import type { StatusFormViewModel } from './status-form.view-model';

const NOBODY = { id: '' } as const;

/** Turns the values of the form into a queued action. */
@Injectable({ providedIn: 'root' })
export class StatusFormNormalizers {
  private readonly actionFilesService = inject(ActionFilesService);
  private readonly customParametersValidator = inject(CustomParameterValidator);
  private readonly dateNormalizer = inject(DateNormalizer);

  /** @param previous the action that the agent has corrected. */
  async actionOf(
    previous: IssueStatusChangeAsyncAction | undefined,
    ...form: Parameters<StatusFormNormalizers['normalizedParams']>
  ): Promise<IssueStatusChangeAsyncAction> {
    const data = await this.normalizedParams(...form);
    const action = new IssueStatusChangeAsyncAction().initializeFromStatusForm(data);
    return previous ? action.inPlaceOf(previous) : action;
  }

  /** Copies the new files, and throws when one can't be copied. */
  async normalizedParams(
    issue: Issue,
    status: IssueStatus,
    activitySource: ActivitySource,
    form: Pick<
      StatusFormViewModel,
      'values' | 'customParameters' | 'openedParameters' | 'queue' | 'keptFiles'
    >,
  ): Promise<StatusChangeFormData> {
    const { comment, isPublic, delayTo, timeEntry, assigneeAndGroup } = form.values();
    return {
      status,
      issueTitle: issue.title,
      issueSequentialId: issue.sequential_id,
      statusId: status.sequential_id,
      comment: TextNormalizer.replaceLineWrap(comment),
      isPublic,
      isAsync: true,
      customParameters: Object.fromEntries(
        form.customParameters().map((parameter) => [parameter.code, this.sentValue(parameter)]),
      ),
      openedParameters: form.openedParameters,
      attachments: await this.attachments(form, isPublic),
      activitySource,
      ...(delayTo && { delayTo: this.delay(delayTo) }),
      ...(timeEntry && { timeEntry }),
      ...chosen(assigneeAndGroup),
    };
  }

  private sentValue({ field_type, value }: CustomParameter): unknown {
    return this.customParametersValidator.isEmptyParameter(value) ? emptyParameterValue(field_type) : value;
  }

  private delay(delayTo: string): DelayTo {
    const { date, hour, minute } = this.dateNormalizer.getDateTimeAsObject(delayTo);
    return { date: date.replaceAll('/', '-'), hour, minute };
  }

  /** A corrected action keeps its copies, and files that were uploaded are not uploaded again. */
  private async attachments(
    { queue, keptFiles }: Pick<StatusFormViewModel, 'queue' | 'keptFiles'>,
    isPublic: boolean,
  ): Promise<QueuedStatusFile[]> {
    const files = queue.items.map(({ attachment }) => attachment.fileInfo);
    const kept = files.flatMap((file) => keptFiles.get(file) ?? []);
    const added = files.filter((file) => !keptFiles.has(file) && !file.id);
    const copied = await this.actionFilesService.copyFiles(added);
    return [...kept, ...copied].map((file) => ({ ...file, isPublic }));
  }
}

/** Both or none: if only one is sent, the server keeps the other. */
function chosen(value: AssigneeAndGroup | undefined): Pick<StatusChangeFormData, 'assignee' | 'group'> {
  return value ? { assignee: value.assignee ?? NOBODY, group: value.group ?? NOBODY } : {};
}
