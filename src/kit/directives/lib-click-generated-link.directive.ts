import { Directive, inject } from '@angular/core';
import { ClickGeneratedLinkDirectiveToken } from '../tokens';

/** Hands taps inside server HTML to the app, which knows its own pages. */
@Directive({ selector: '[clickGeneratedLink]', host: { '(click)': 'onClick($event)' } })
export class LibClickGeneratedLinkDirective {
  private readonly handler = inject(ClickGeneratedLinkDirectiveToken, { optional: true });

  onClick(event: Event): void {
    this.handler?.onClick(event);
  }
}
