import { Injectable } from '@angular/core';
import { TimeEntryCreateAction } from '@app/data/entities/async-action.entity';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { AsyncActionSerializer } from './async-action.serializer';

@Injectable({ providedIn: 'root' })
export class TimeEntryCreateSerializer extends AsyncActionSerializer<
  TimeEntryCreateAsyncAction,
  TimeEntryCreateAction
> {
  readonly type = AsyncActionType.TIME_ENTRY_CREATE;
  readonly relation = 'timeEntryCreateAction';
  readonly entity = TimeEntryCreateAction;
  protected readonly action = TimeEntryCreateAsyncAction;
}
