import { readableColor } from './readable-color';
import { themeColor } from './theme-color';

let tones: [dark: string, light: string] | undefined;

/** Statuses, types and categories bring colours of their own: the theme's dark or light text, as reads better. */
export function textColorOn(background: string): string {
  // Asked for anew by each row of a list, they would make the browser work out all styles as often.
  if (!tones?.[0])
    tones = [themeColor('TEXT_BASE_ON_LIGHT_SHIFT_DOWN'), themeColor('TEXT_BASE_ON_DARK_SHIFT_UP')];
  return readableColor(background, ...tones);
}
