import { Pipe, type PipeTransform } from '@angular/core';

/** Keeps a badge small: a number of more than `max` digits reads "99+". */
@Pipe({ name: 'truncateNumber' })
export class TruncateNumberPipe implements PipeTransform {
  transform(value: number, max = 2): string {
    const text = String(value);
    return text.length > max ? `${'9'.repeat(max)}+` : text;
  }
}
