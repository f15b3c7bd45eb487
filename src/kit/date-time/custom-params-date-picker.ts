import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import type { CustomParameter, CustomParameterChange } from '../custom-parameters/custom-parameter';
import { askBeforeClosing, type CanDismiss } from '../services/ask-before-closing';
import { DateNormalizer, type DateValue } from './date-normalizer';
import { LibDateTimePickerComponent } from './lib-date-time-picker.component';

interface PickerOptions {
  withTopOffset?: boolean;
  /** With false the picker stays open. */
  canDismiss?: CanDismiss<CustomParameterChange>;
}

/** Edits custom parameters that are a date or a date with time. */
@Injectable({ providedIn: 'root' })
export class CustomParamsDatePicker {
  private readonly dateNormalizer = inject(DateNormalizer);
  private readonly modals = inject(ModalController);

  /** Returns null when no date was chosen. */
  async edit(
    { code, name, field_type, value }: CustomParameter,
    { withTopOffset = true, canDismiss }: PickerOptions = {},
  ): Promise<CustomParameterChange | null> {
    const changeTo = (date: string): CustomParameterChange => ({
      [code]: field_type === 'ftdate' ? this.dateNormalizer.format(date, 'YYYY/MM/DD') : date,
    });
    const modal = await this.modals.create({
      component: LibDateTimePickerComponent,
      componentProps: {
        pageTitle: name,
        value: value ? this.dateNormalizer.toISOString(value as DateValue) : undefined,
        withTime: field_type === 'ftdatetime',
        withTopOffset,
      },
    });
    if (canDismiss) askBeforeClosing(modal, 'with result', (date: string) => canDismiss(changeTo(date)));
    await modal.present();
    // Doesn't wait until the picker has slid away, since the app may end meanwhile.
    const { data: date } = await modal.onWillDismiss<string>();
    return date ? changeTo(date) : null;
  }
}
