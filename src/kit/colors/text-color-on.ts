import { readableColor } from './readable-color';
import { themeColor } from './theme-color';

/** Kept: asked for anew by each row of a list, they would make the browser work out all styles as often. */
let dark = '';
let light = '';

/** Statuses, types and categories bring colours of their own: the theme's dark or light text, as reads better. */
export function textColorOn(background: string): string {
  dark ||= themeColor('TEXT_BASE_ON_LIGHT_SHIFT_DOWN');
  light ||= themeColor('TEXT_BASE_ON_DARK_SHIFT_UP');
  return readableColor(background, dark, light);
}
