import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { LanguageService } from '@app/core/ui/language.service';
import { moment, type MomentInput, readInZone } from '@kit/dates/moment';

/** The value of a date filter, which is a moment on the agent's own clock. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'formattedFilterDate' })
export class FormattedFilterDatePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(value?: MomentInput, format = 'D MMMM YYYY г., HH:mm'): string {
    if (!value) return '';
    const date = readInZone(value, moment.tz.guess());
    return date.locale(this.languageService.getAppLanguage()).format(format);
  }
}
