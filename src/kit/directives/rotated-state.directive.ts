import { Directive, input } from '@angular/core';

/** The arrow of a list: down while the list is open, to the right while it is closed. */
@Directive({
  selector: '[rotatedState]',
  host: {
    '[style.transition]': "'rotate 0.2s ease-in-out'",
    '[style.rotate]': "rotatedState() === 'opened' ? '0deg' : '-90deg'",
  },
})
export class RotatedStateDirective {
  readonly rotatedState = input.required<'opened' | 'closed'>();
}
