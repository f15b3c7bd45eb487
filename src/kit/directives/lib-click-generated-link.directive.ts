import { Directive, inject } from '@angular/core';
import { ClickGeneratedLinkDirectiveToken } from '../tokens';

/** Passes taps on links in HTML from the server to the app. */
@Directive({ selector: '[clickGeneratedLink]', host: { '(click)': 'onClick($event)' } })
export class LibClickGeneratedLinkDirective {
  private readonly handler = inject(ClickGeneratedLinkDirectiveToken, { optional: true });

  onClick(event: Event): void {
    this.handler?.onClick(event);
  }
}
