import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { CacheImagePreviewService } from '../cache-image-preview.service';
import type { PreloadRun } from '../runners/preload-run';
import { TextPicturesService } from '../text-pictures.service';

/** Downloads images before they are shown. An image that can't be loaded is left out, unless the network was lost. */
@Injectable({ providedIn: 'root' })
export class ImagePreviewLoader {
  private readonly cacheImagePreviewService = inject(CacheImagePreviewService);
  private readonly networkService = inject(NetworkService);
  private readonly textPictures = inject(TextPicturesService);

  private readonly DELAY_BETWEEN_PREVIEWS_MS = 100;

  async downloadPreviewsSequentially(
    urls: readonly (string | null | undefined)[],
    run: PreloadRun,
    keep = (url: string) => this.cacheImagePreviewService.cache(url),
  ): Promise<void> {
    const present = urls.filter((url): url is string => Boolean(url));
    for (const [index, url] of present.entries()) {
      const wasCached = await run.step(() => keep(url));
      if (!wasCached && !this.networkService.isConnected) run.isIncomplete = true;
      if (!wasCached && index < present.length - 1) await run.pause(this.DELAY_BETWEEN_PREVIEWS_MS);
    }
  }

  downloadInlineImagesSequentially(html: string, run: PreloadRun): Promise<void> {
    // In a separate document no image loads and no script runs.
    const images = new DOMParser().parseFromString(html, 'text/html').querySelectorAll('img[src]');
    const urls = Array.from(images, (image) => image.getAttribute('src'));
    return this.downloadPreviewsSequentially(urls, run, (url) => this.textPictures.keep(url));
  }
}
