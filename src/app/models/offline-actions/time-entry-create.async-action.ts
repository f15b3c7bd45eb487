import type { Type } from '@angular/core';
import type { TimeEntry } from '@app/models/time-entry';
import type { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { AsyncActionBase, AsyncActionType, versionBefore } from './async-action.base';
import { TimeEntryCreateErrorCode } from './error-codes';

export type TimeEntryParameter = Pick<CustomParameter, 'code' | 'name' | 'value' | 'field_type'>;

export interface TimeEntryInput {
  /** Hours and minutes without leading zeros: "1:30". */
  formattedSpentTime: string;
  /** "YYYY/MM/DD HH:mm" in the account's zone. */
  loggedAt: string;
  comment: string;
  customParameters: TimeEntryParameter[];
  issueSequentialId: number;
  issueTitle: string;
}

/** A waiting time entry in the form of the server's entries. */
export type TimeEntryListItem = Omit<TimeEntry, 'parameters'> & { parameters: TimeEntryParameter[] };

export interface TimeEntryRetryDependencies {
  modalCtrl: Pick<ModalController, 'create'>;
  /** The modal takes the action as its input `asyncAction` and closes with the corrected action, which keeps its id. */
  newTimeEntryModal: () => Promise<Type<unknown>>;
}

const CORRECTABLE: readonly (string | null | undefined)[] = [
  TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_LOGGED_AT_ERROR,
  TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_CUSTOM_PARAMETERS_ERROR,
  TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_EARLIER_VERSION_SENT,
];

export class TimeEntryCreateAsyncAction extends AsyncActionBase implements TimeEntryInput {
  readonly type = AsyncActionType.TIME_ENTRY_CREATE;

  formattedSpentTime!: string;
  loggedAt!: string;
  comment!: string;
  customParameters!: TimeEntryParameter[];

  get timeEntryListItem(): TimeEntryListItem {
    const [hours, minutes] = this.formattedSpentTime.split(':').map(Number);
    return {
      id: 0,
      issue_id: 0,
      issue_sequential_id: this.issueSequentialId,
      spent_time: hours + minutes / 60,
      comment: this.comment,
      logged_at: this.loggedAt,
      parameters: this.customParameters,
      employee: null,
    };
  }

  /**
   * A corrected entry keeps its id, so that the server doesn't save it twice. It gets a new id when the server has
   * saved the earlier version.
   */
  inPlaceOf(previous: TimeEntryCreateAsyncAction): this {
    const { createdAt, errorCode } = previous;
    const isTaken = errorCode === TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_EARLIER_VERSION_SENT;
    const identity = isTaken ? {} : { id: previous.id, earlierVersion: versionBefore(previous) };
    return this.with({ createdAt, ...identity } as Partial<this>);
  }

  override get canResolveForRetry(): boolean {
    return CORRECTABLE.includes(this.errorCode);
  }

  override async resolveForRetry({
    modalCtrl,
    newTimeEntryModal,
  }: TimeEntryRetryDependencies): Promise<TimeEntryCreateAsyncAction | undefined> {
    const component = await newTimeEntryModal();
    const modal = await modalCtrl.create({ component, componentProps: { asyncAction: this } });
    await modal.present();
    // Doesn't wait until the form has slid away, since the app may end meanwhile.
    return (await modal.onWillDismiss<TimeEntryCreateAsyncAction>()).data;
  }

  initializeFromTimeEntry(input: TimeEntryInput): this {
    this.initDefaults();
    return Object.assign(this, input);
  }
}
