import { Injectable } from '@angular/core';
import { IssueParameterEditAction } from '@app/data/entities/async-action.entity';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { AsyncActionSerializer } from './async-action.serializer';

@Injectable({ providedIn: 'root' })
export class IssueParameterEditSerializer extends AsyncActionSerializer<
  IssueParameterEditAsyncAction,
  IssueParameterEditAction
> {
  readonly type = AsyncActionType.ISSUE_PARAMETER_EDIT;
  readonly relation = 'issueParameterEditAction';
  readonly entity = IssueParameterEditAction;
  protected readonly action = IssueParameterEditAsyncAction;
}
