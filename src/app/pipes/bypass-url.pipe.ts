import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';

/** Lets the web view show a local copy of a picture. Only for addresses that the app itself has made. */
@Pipe({ name: 'bypassUrl' })
export class BypassUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address?: string | null): SafeResourceUrl | undefined {
    if (!address || /^\s*javascript:/i.test(address)) return undefined;
    return this.sanitizer.bypassSecurityTrustResourceUrl(address);
  }
}
