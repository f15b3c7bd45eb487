import { readableColor } from './readable-color';
import { themeColor } from './theme-color';

/** Statuses, types and categories bring colours of their own: the theme's dark or light text, as reads better. */
export function textColorOn(background: string): string {
  return readableColor(
    background,
    themeColor('TEXT_BASE_ON_LIGHT_SHIFT_DOWN'),
    themeColor('TEXT_BASE_ON_DARK_SHIFT_UP'),
  );
}
