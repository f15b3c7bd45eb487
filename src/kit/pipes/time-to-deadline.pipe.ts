import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateServiceToken } from '../tokens';

/** Shows seconds as hours and minutes. After the deadline it shows 0. */
@Pipe({ name: 'timeToDeadline' })
export class TimeToDeadlinePipe implements PipeTransform {
  private readonly translate = inject(TranslateServiceToken);

  transform(seconds?: number | null): string {
    const wholeMinutes = Math.floor(Math.max(seconds ?? 0, 0) / 60);
    const hours = Math.floor(wholeMinutes / 60);
    const minutes = wholeMinutes % 60;
    return [
      this.translate.instant('pipes.formatted-spent-time.hours', { hours }),
      this.translate.instant('pipes.formatted-spent-time.minutes', { minutes }),
    ].join(' ');
  }
}
