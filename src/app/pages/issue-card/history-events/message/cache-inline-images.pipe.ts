import { inject, Pipe, type PipeTransform } from '@angular/core';
import { CacheImagePreviewService } from '@app/services/offline-cache/cache-image-preview.service';
import { LibAbsoluteUrlPipe } from '@kit/pipes/lib-absolute-url.pipe';
import { from, map, type Observable, of, startWith } from 'rxjs';

const PLACEHOLDER = '/assets/bubbles-loader.svg';

/** Shows a text at once, and again when its pictures have come from the phone's own copies. */
@Pipe({ name: 'cacheInlineImages' })
export class CacheInlineImagesPipe implements PipeTransform {
  private readonly cacheImagePreviewService = inject(CacheImagePreviewService);
  private readonly absoluteUrl = inject(LibAbsoluteUrlPipe);

  transform(html: string | null | undefined): Observable<string | null> {
    if (!html) return of(null);
    // A parsed document runs and loads nothing.
    const { body } = new DOMParser().parseFromString(html, 'text/html');
    const images = Array.from(body.querySelectorAll<HTMLImageElement>('img[src]'));
    if (!images.length) return of(html);

    const addresses = images.map((image) => image.getAttribute('src')!);
    images.forEach((image, index) => {
      image.setAttribute('data-src', addresses[index]);
      image.setAttribute('src', PLACEHOLDER);
    });
    return from(Promise.all(addresses.map((address) => this.find(address)))).pipe(
      map((found) => {
        images.forEach((image, index) => {
          image.setAttribute('src', found[index]);
          image.removeAttribute('data-src');
        });
        return body.innerHTML;
      }),
      startWith(body.innerHTML),
    );
  }

  /** What can't be had keeps its address, so that it can be asked for again. */
  private async find(address: string): Promise<string> {
    const copy = await this.cacheImagePreviewService.resolve(address).catch(() => null);
    return copy ?? this.absoluteUrl.transform(address);
  }
}
