import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter, CustomParameterChange } from '../custom-parameters/custom-parameter';
import { askBeforeAnswer, type CanDismiss } from '../services/ask-before-answer';
import { DateNormalizer, type DateValue } from './date-normalizer';
import { LibDateTimePickerComponent } from './lib-date-time-picker.component';

interface PickerOptions {
  withTopOffset?: boolean;
  /** Sees the change, or null when there is none. */
  canDismiss?: CanDismiss<CustomParameterChange | null>;
}

/** Edits the date and date-time fields that an account defines for its records. */
@Injectable({ providedIn: 'root' })
export class CustomParamsDatePicker {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modals = inject(ModalController);

  /** Returns null unless a date was chosen. */
  async edit(
    { code, name, field_type, value }: CustomParameter,
    { withTopOffset = true, canDismiss }: PickerOptions = {},
  ): Promise<CustomParameterChange | null> {
    const changeTo = (date?: string): CustomParameterChange | null =>
      date
        ? { [code]: field_type === 'ftdate' ? this.dateNormalizer.format(date, 'YYYY/MM/DD') : date }
        : null;
    const modal = await this.modals.create({
      component: LibDateTimePickerComponent,
      componentProps: {
        pageTitle: name,
        value: value ? this.dateNormalizer.toISOString(value as DateValue) : undefined,
        withTime: field_type === 'ftdatetime',
        withTopOffset,
      },
    });
    if (canDismiss) askBeforeAnswer(modal, (date) => canDismiss(changeTo(date as string | undefined)));
    await modal.present();
    // What is chosen may be work to be stored, and the app may end while the picker still slides away.
    return changeTo((await modal.onWillDismiss<string>()).data);
  }
}
