import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter, CustomParameterChange } from '../custom-parameters/custom-parameter';
import { DateNormalizer, type DateValue } from './date-normalizer';
import { LibDateTimePickerComponent } from './lib-date-time-picker.component';

interface PickerOptions {
  withTopOffset?: boolean;
  /** Sees the change, or null when there is none, and may keep the picker open. */
  canDismiss?: (change: CustomParameterChange | null) => Promise<boolean>;
}

/** Edits the date and date-time fields that an account defines for its records. */
@Injectable({ providedIn: 'root' })
export class CustomParamsDatePicker {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modals = inject(ModalController);

  /** Answers null unless a date was chosen. */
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
      ...(canDismiss && { canDismiss: (date?: string) => canDismiss(changeTo(date)) }),
    });
    await modal.present();
    return changeTo((await modal.onDidDismiss<string>()).data);
  }
}
