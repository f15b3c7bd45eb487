import { InjectionToken, type Type } from '@angular/core';

/** The result with which the sheet closes. There is none when the agent gave up. */
export type ScannerSheetResult =
  | { source: 'camera' }
  /** On iOS the system's own sheet reads the tag after this one has closed. */
  | { source: 'nfc-system' }
  | { source: 'nfc'; text: string };

/** Provided at the app's root, since services can't import the sheet. */
export const SCANNER_SHEET = new InjectionToken<() => Promise<Type<unknown>>>('SCANNER_SHEET');
