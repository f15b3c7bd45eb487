import { readableColor } from './readable-color';

/**
 * The theme's `TEXT_BASE_ON_LIGHT_SHIFT_DOWN` and `TEXT_BASE_ON_DARK_SHIFT_UP`. Written here, since reading them from the
 * page would make the browser compute all its styles before the first ticket.
 */
const [DARK, LIGHT] = ['#000000', '#ffffff'];

/** Dark or light text, whichever reads better on the colour of a status, type or category. */
export function textColorOn(background: string): string {
  return readableColor(background, DARK, LIGHT);
}
