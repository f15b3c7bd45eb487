import { inject, Pipe, type PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { htmlWithHeldPictures } from '../html/held-pictures';

type Text = string | null | undefined;

/** Server HTML for `[innerHTML]`; with a context, an address or the like made safe for that use. */
@Pipe({ name: 'sanitizer' })
export class SanitizerPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value?: Text): SafeHtml;
  transform(value: Text, context: keyof typeof SecurityContext): string;
  transform(value?: Text, context?: keyof typeof SecurityContext): SafeHtml | string {
    if (!value) return '';
    return context ? this.sanitizeByContext(value, context) : this.sanitizeHtml(value);
  }

  private sanitizeByContext(value: string, context: keyof typeof SecurityContext): string {
    return this.sanitizer.sanitize(SecurityContext[context], value) ?? '';
  }

  private sanitizeHtml(value: string): SafeHtml {
    const html = htmlWithHeldPictures(value);
    // The framework's own sanitiser would drop the styles and ids that spoilers and anchors need.
    // eslint-disable-next-line no-restricted-properties -- the one place where cleaned HTML is marked as such
    return this.sanitizer.bypassSecurityTrustHtml(`<div class="rich-text">${html}</div>`);
  }
}
