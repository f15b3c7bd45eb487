import { InjectionToken, type Type } from '@angular/core';

/** With what the sheet closes; with nothing when the agent gave up. */
export type ScannerSheetResult =
  | { source: 'camera' }
  /** On iOS the system's own sheet reads the tag, once this one has closed. */
  | { source: 'nfc-system' }
  | { source: 'nfc'; text: string };

/** Bound at the app's root: the sheet is a screen, and loads when a scan first needs it. */
export const SCANNER_SHEET = new InjectionToken<() => Promise<Type<unknown>>>('SCANNER_SHEET');
