import { inject, Pipe, type PipeTransform } from '@angular/core';
import { CacheImagePreviewService } from '@app/services/offline-cache/cache-image-preview.service';

/** The address of a server's image on the phone, so that it is shown without a network too. Use it with `async`. */
@Pipe({ name: 'cachedImagePreview' })
export class CachedImagePreviewPipe implements PipeTransform {
  private readonly cache = inject(CacheImagePreviewService);

  transform(value?: string | null): Promise<string | null> | undefined {
    return value ? this.cache.resolve(value) : undefined;
  }
}
