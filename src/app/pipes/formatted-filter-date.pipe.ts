import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { LanguageService } from '@app/core/ui/language.service';
import { moment, type MomentInput, readInZone } from '@kit/dates/moment';

/** The value of a date filter, which is in the phone's time zone. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'formattedFilterDate' })
export class FormattedFilterDatePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(value?: MomentInput, format = 'D MMMM YYYY г., HH:mm'): string {
    if (!value) return '';
    const date = readInZone(value, moment.tz.guess());
    const language = this.languageService.getAppLanguage();
    return date.locale(language).format(patternIn(language, format));
  }
}

/** Spanish needs words between the parts of a date: "5 de mayo de 2024". */
export function patternIn(language: string | undefined, pattern: string): string {
  if (language !== 'es') return pattern;
  return pattern.replace('D MMMM', 'D [de] MMMM').replace('MMMM YYYY', 'MMMM [de] YYYY');
}
