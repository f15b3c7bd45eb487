import { ReplaySubject } from 'rxjs';

export interface DateLocale {
  language: string;
  /** Patterns for dates near today, by the date library's names. */
  calendar: Record<string, string>;
}

/**
 * Which locale the date library speaks. It stands apart from the library, so that the language can be chosen
 * before the library is loaded, and without loading it.
 */
export const dateLocale$ = new ReplaySubject<DateLocale>(1);
