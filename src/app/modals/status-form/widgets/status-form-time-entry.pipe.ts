import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { TimeEntryParams } from '@app/models/time-entry-params';
import { TranslateService } from '@ngx-translate/core';

/** Spent time as it was entered, in words. */
@Pipe({ name: 'statusFormTimeEntry' })
export class StatusFormTimeEntryPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(value?: TimeEntryParams | null): string {
    const [hours = '0', minutes = '0'] = (value?.formatted_spent_time ?? '').split(':');
    return [this.part('hours', hours), this.part('minutes', minutes)].filter(Boolean).join(' ');
  }

  private part(unit: 'hours' | 'minutes', amount: string): string {
    if (!amount || amount === '0') return '';
    return this.translate.instant(`pipes.formatted-spent-time.${unit}`, { [unit]: amount }) as string;
  }
}
