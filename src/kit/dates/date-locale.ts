import { ReplaySubject } from 'rxjs';

export interface DateLocale {
  language: string;
  /** Patterns for dates near today, in the form of the date library. */
  calendar: Record<string, string>;
}

/** The language of the date library. It stands apart from the library, which loads later. */
export const dateLocale$ = new ReplaySubject<DateLocale>(1);
