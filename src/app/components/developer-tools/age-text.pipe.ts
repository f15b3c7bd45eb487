import { Pipe, type PipeTransform } from '@angular/core';

/** How long ago a time in epoch milliseconds was; empty for 0. */
@Pipe({ name: 'ageText' })
export class AgeTextPipe implements PipeTransform {
  transform(time: number | null | undefined): string {
    if (!time) return '';
    const seconds = Math.max(1, Math.floor((Date.now() - time) / 1000));
    return seconds < 60 ? `${seconds} сек назад` : `${Math.floor(seconds / 60)} мин назад`;
  }
}
