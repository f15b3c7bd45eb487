import { inject } from '@angular/core';
import { LibrarySettings } from './library-settings';

/** Samples speak Russian with a Russian app, and English with any other. */
export function injectSay(): (russian: string, english: string) => string {
  const isRussian = inject(LibrarySettings).language() === 'ru';
  return (russian, english) => (isRussian ? russian : english);
}
