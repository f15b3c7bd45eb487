import { DOCUMENT, inject, Injectable } from '@angular/core';
import { injectLater } from '@app/core/ui/inject-later';
import { MISSING_PICTURE, takePicture } from '@kit/html/held-pictures';

/**
 * Loads the pictures of short texts from outside. Placeholders stand in their places until it is known that a picture
 * has an end.
 */
@Injectable({ providedIn: 'root' })
export class MeasuredPicturesService {
  private readonly document = inject(DOCUMENT);
  private readonly pictures = injectLater(() =>
    import('@app/services/offline-cache/text-pictures.service').then((m) => m.TextPicturesService),
  );

  start(): void {
    // A placeholder's load event shows that it is on the screen. Such events don't bubble, so they are caught on the
    // way down.
    this.document.addEventListener('load', ({ target }) => void this.bring(target), { capture: true });
  }

  private async bring(target: EventTarget | null): Promise<void> {
    const address = target instanceof HTMLImageElement && takePicture(target);
    if (!address) return;
    const found = await (await this.pictures()).find(address);
    target.src = found ?? MISSING_PICTURE;
  }
}
