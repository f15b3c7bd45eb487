import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Shows a number of hours, such as 1.5, in hours and minutes. */
@Pipe({ name: 'formattedSpentTime' })
export class FormattedSpentTimePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(value?: number | null): string {
    // Rounded before it is divided, so that no result has 60 minutes.
    const allMinutes = Math.round((value ?? 0) * 60);
    const hours = Math.floor(allMinutes / 60);
    const minutes = allMinutes % 60;
    return [
      hours > 0 && (this.translate.instant('pipes.formatted-spent-time.hours', { hours }) as string),
      minutes > 0 && (this.translate.instant('pipes.formatted-spent-time.minutes', { minutes }) as string),
    ]
      .filter(Boolean)
      .join(' ');
  }
}
