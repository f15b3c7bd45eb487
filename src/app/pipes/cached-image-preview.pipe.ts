import { inject, Pipe, type PipeTransform } from '@angular/core';
import { CacheImagePreviewService } from '@app/services/offline-cache/cache-image-preview.service';

/** For templates, with `async`: where the web view finds an image of the server, also without a network. */
@Pipe({ name: 'cachedImagePreview' })
export class CachedImagePreviewPipe implements PipeTransform {
  private readonly cache = inject(CacheImagePreviewService);

  transform(value?: string | null): Promise<string | null> | undefined {
    return value ? this.cache.resolve(value) : undefined;
  }
}
