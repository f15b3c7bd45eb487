import { DOCUMENT, inject, Injectable } from '@angular/core';
import { injectLater } from '@app/core/ui/inject-later';
import { MISSING_PICTURE, takePicture } from '@kit/html/held-pictures';

/** Brings the pictures that a short text from outside had to leave behind: those that have an end. */
@Injectable({ providedIn: 'root' })
export class MeasuredPicturesService {
  private readonly document = inject(DOCUMENT);
  private readonly pictures = injectLater(() =>
    import('@app/services/offline-cache/text-pictures.service').then((m) => m.TextPicturesService),
  );

  start(): void {
    // Their placeholders tell when they have come onto the screen. Pictures don't pass that on to the elements around.
    this.document.addEventListener('load', ({ target }) => void this.bring(target), { capture: true });
  }

  private async bring(target: EventTarget | null): Promise<void> {
    const address = target instanceof HTMLImageElement && takePicture(target);
    if (!address) return;
    const found = await (await this.pictures()).find(address);
    target.src = found ?? MISSING_PICTURE;
  }
}
