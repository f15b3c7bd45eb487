import { computed, Directive, input } from '@angular/core';
import { textColorOn } from '../colors/text-color-on';

/** Older web views can't soften a colour and show it as it is. */
const CAN_CALM = typeof CSS !== 'undefined' && CSS.supports('color', 'oklch(from red l c h)');

/**
 * A badge in a colour that the account has chosen, with readable text. Glaring colours are softened, but can still be
 * told apart.
 */
@Directive({
  selector: 'lib-badge[ownColor]',
  host: { '[style.--badge-background]': 'background()', '[style.--badge-color]': 'textColor()' },
})
export class OwnColorDirective {
  readonly ownColor = input.required<string | null | undefined>();

  protected readonly background = computed(() => {
    const color = this.ownColor();
    return color && CAN_CALM ? `oklch(from ${color} l min(c, 0.16) h)` : color;
  });
  protected readonly textColor = computed(() => textColorOn(this.ownColor() ?? ''));
}
