import { Directive } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

/** A tap on the address writes a mail to it. */
@Directive({
  selector: '[emailLink]',
  hostDirectives: [TapTargetDirective],
  host: { role: 'link', '(click)': 'onClick($event)' },
})
export class EmailLinkDirective {
  onClick(event: Event): void {
    const address = (event.currentTarget as Element).textContent.trim();
    window.open(`mailto:${address}`, '_system', 'location=yes');
  }
}
