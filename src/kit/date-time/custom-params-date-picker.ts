import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter, CustomParameterChange } from '../custom-parameters/custom-parameter';
import { DateNormalizer, type DateValue } from './date-normalizer';
import { LibDateTimePickerComponent } from './lib-date-time-picker.component';

/** Edits the date and date-time fields that an account defines for its records. */
@Injectable({ providedIn: 'root' })
export class CustomParamsDatePicker {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modals = inject(ModalController);

  /** Answers null unless a date was chosen. */
  async edit(
    { code, name, field_type, value }: CustomParameter,
    { withTopOffset = true } = {},
  ): Promise<CustomParameterChange | null> {
    const modal = await this.modals.create({
      component: LibDateTimePickerComponent,
      componentProps: {
        pageTitle: name,
        value: value ? this.dateNormalizer.toISOString(value as DateValue) : undefined,
        withTime: field_type === 'ftdatetime',
        withTopOffset,
      },
    });
    await modal.present();
    const { data } = await modal.onDidDismiss<string>();
    if (!data) return null;
    return { [code]: field_type === 'ftdate' ? this.dateNormalizer.format(data, 'YYYY/MM/DD') : data };
  }
}
