import { Pipe, type PipeTransform } from '@angular/core';

/** A number as the phone writes it, whatever the app's language is. Whole numbers have no decimals. */
@Pipe({ name: 'localeNumberFormat' })
export class LocaleNumberFormatPipe implements PipeTransform {
  transform(value: number, minimumFractionDigits = 0, maximumFractionDigits = 5): string {
    if (value % 1 === 0) return value.toLocaleString();
    return value.toLocaleString(undefined, { minimumFractionDigits, maximumFractionDigits });
  }
}
