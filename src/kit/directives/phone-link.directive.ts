import { Directive } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

/** A tap on the number calls it. */
@Directive({
  selector: '[phoneLink]',
  hostDirectives: [TapTargetDirective],
  host: { role: 'link', '(click)': 'onClick($event)' },
})
export class PhoneLinkDirective {
  onClick(event: Event): void {
    const number = (event.currentTarget as Element).textContent.replace(/[^\d+]/g, '');
    window.open(`tel:${number}`, '_system', 'location=yes');
  }
}
