import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';

/** Lets the web view show a copy that the app keeps on the phone. Any other address answers nothing. */
@Pipe({ name: 'bypassUrl' })
export class BypassUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address?: string | null): SafeResourceUrl | undefined {
    if (!address || !isLocal(address)) return undefined;
    // eslint-disable-next-line no-restricted-properties -- only addresses of this phone get here
    return this.sanitizer.bypassSecurityTrustResourceUrl(address);
  }
}

function isLocal(address: string): boolean {
  const { protocol, origin } = new URL(address, location.href);
  return (
    ['blob:', 'capacitor:'].includes(protocol) || origin === location.origin || /^data:image\//i.test(address)
  );
}
