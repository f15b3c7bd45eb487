import { computed, Directive, input } from '@angular/core';
import { textColorOn } from '../colors/text-color-on';

/** Older web views show the colour as it is. */
const CAN_CALM = typeof CSS !== 'undefined' && CSS.supports('color', 'oklch(from red l c h)');

/**
 * A badge in a colour that the account chose, with text that reads well on it. A glaring colour keeps its hue and
 * its lightness, so that it can be told from the others, but shouts down nothing beside it.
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
