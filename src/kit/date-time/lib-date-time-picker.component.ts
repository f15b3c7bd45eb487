import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { MomentInput } from '../dates/moment';
import { LibPageHeaderComponent } from '../headers/lib-page-header.component';
import { LibSheetModalHeaderButtonComponent } from '../headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '../headers/lib-sheet-modal-header.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibSimpleButtonComponent } from '../rows/lib-simple-button.component';
import type { DatePreset } from './date-presets';
import { DateTimePickerViewModel, type DateValidation } from './date-time-picker.view-model';
import { LibCalendarGridComponent } from './lib-calendar-grid.component';
import { LibMonthYearSwitcherComponent } from './lib-month-year-switcher.component';
import { LibMonthYearWheelComponent } from './lib-month-year-wheel.component';
import { LibPresetChipsComponent } from './lib-preset-chips.component';
import { LibTimeFieldComponent } from './lib-time-field.component';

/**
 * Picks a date, or a date with time, in the account's time zone. Closes with an ISO text, or without a result when the
 * agent went back.
 */
@Component({
  selector: 'lib-date-time-picker',
  imports: [
    IonContent,
    IonFooter,
    LibCalendarGridComponent,
    LibMonthYearSwitcherComponent,
    LibMonthYearWheelComponent,
    LibPageHeaderComponent,
    LibPresetChipsComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSimpleButtonComponent,
    LibTimeFieldComponent,
    LibTranslatePipe,
  ],
  providers: [DateTimePickerViewModel],
  templateUrl: './lib-date-time-picker.component.html',
  styleUrl: './lib-date-time-picker.component.css',
  host: {
    class: 'ion-page',
    '[class.sheet-mode]': 'sheetMode()',
    '[class.without-top-offset]': '!withTopOffset()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibDateTimePickerComponent implements OnInit {
  readonly value = input<MomentInput>();
  readonly withTime = input(true);
  readonly minDate = input<MomentInput>();
  readonly maxDate = input<MomentInput>();
  readonly presets = input<DatePreset[]>();
  readonly pageTitle = input<string>();
  readonly validate = input<DateValidation>();
  readonly sheetMode = input(false);
  readonly withTopOffset = input(true);

  protected readonly vm = inject(DateTimePickerViewModel);

  ngOnInit(): void {
    this.vm.init({
      value: this.value(),
      withTime: this.withTime(),
      minDate: this.minDate(),
      maxDate: this.maxDate(),
      presets: this.presets(),
      validate: this.validate(),
    });
  }
}
