import { Directive } from '@angular/core';
import { TapTargetDirective } from '../rows/tap-target.directive';

/** Stops before an extension or a second number, whose digits would make another number. */
const FIRST_NUMBER = /[+\d][^\p{L},;/\n]*/u;

/** A tap on the number calls it. */
@Directive({
  selector: '[phoneLink]',
  hostDirectives: [TapTargetDirective],
  host: { role: 'link', '(click)': 'onClick($event)' },
})
export class PhoneLinkDirective {
  onClick(event: Event): void {
    const [number = ''] = FIRST_NUMBER.exec((event.currentTarget as Element).textContent) ?? [];
    window.open(`tel:${number.replace(/[^\d+]/g, '')}`, '_system', 'location=yes');
  }
}
