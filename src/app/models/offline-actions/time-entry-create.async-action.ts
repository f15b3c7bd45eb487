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

/** A waiting time entry in the shape in which lists show those of the server. */
export type TimeEntryListItem = Omit<TimeEntry, 'parameters'> & { parameters: TimeEntryParameter[] };

export interface TimeEntryRetryDependencies {
  modalCtrl: Pick<ModalController, 'create'>;
  /** Takes the entry as its input `asyncAction` and closes with the corrected one, which keeps the id. */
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
   * A corrected entry keeps its identity: the server knows by it what it has already. Only where it has the earlier
   * version, the corrected one is another.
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
    // The app may end while the form still slides away.
    return (await modal.onWillDismiss<TimeEntryCreateAsyncAction>()).data;
  }

  initializeFromTimeEntry(input: TimeEntryInput): this {
    this.initDefaults();
    return Object.assign(this, input);
  }
}
