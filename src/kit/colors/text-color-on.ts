import { readableColor } from './readable-color';
import { themeColor } from './theme-color';

/** Kept, since reading a colour for each row of a list would make the browser compute all styles each time. */
let dark = '';
let light = '';

/** Dark or light text, whichever reads better on the colour of a status, type or category. */
export function textColorOn(background: string): string {
  dark ||= themeColor('TEXT_BASE_ON_LIGHT_SHIFT_DOWN');
  light ||= themeColor('TEXT_BASE_ON_DARK_SHIFT_UP');
  return readableColor(background, dark, light);
}
