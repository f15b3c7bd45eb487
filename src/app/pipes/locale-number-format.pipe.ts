import { Pipe, type PipeTransform } from '@angular/core';

/** A number in the format of the phone's settings. Whole numbers have no decimals, no value is 0. */
@Pipe({ name: 'localeNumberFormat' })
export class LocaleNumberFormatPipe implements PipeTransform {
  transform(value?: number | null, minimumFractionDigits = 0, maximumFractionDigits = 5): string {
    const number = value ?? 0;
    if (number % 1 === 0) return number.toLocaleString();
    return number.toLocaleString(undefined, { minimumFractionDigits, maximumFractionDigits });
  }
}
