import { Directive, ElementRef, inject, input } from '@angular/core';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';
import { MISSING_PICTURE } from '@kit/html/held-pictures';

/**
 * Shows the pictures of a text on the whole screen, beginning with the tapped one. A picture that could not be loaded
 * has an icon in its place, and a tap loads it again. While it loads it is `aria-busy`.
 */
@Directive({
  selector: '[imagesPreview]',
  host: { '(click)': 'onClick($event.target)', '(keydown.enter)': 'onClick($event.target)' },
})
export class ImagesPreviewDirective {
  private readonly photoSliderModalService = inject(PhotoSliderModalService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Loads a missing picture again. By default the picture's address is set again. */
  readonly loadPicture = input<(image: HTMLImageElement, address: string) => unknown>(
    (image, address) => (image.src = address),
  );

  /** The addresses of missing pictures. */
  private readonly missing = new WeakMap<HTMLImageElement, string>();

  constructor() {
    // Errors of pictures don't bubble, so they are caught on the way down.
    this.host.addEventListener('error', ({ target }) => this.markMissing(target), { capture: true });
  }

  protected onClick(target: EventTarget | null): void {
    if (!(target instanceof HTMLImageElement)) return;
    if (this.missing.has(target)) return this.loadAgain(target);
    // The tap has followed the picture's link.
    if (target.closest('a[href]')) return;
    const images = Array.from(this.host.querySelectorAll<HTMLImageElement>('img:not([aria-busy])'));
    const photos = images.filter((image) => !this.missing.has(image));
    if (!photos.includes(target)) return;
    void this.photoSliderModalService.openPhotos(
      photos.map(({ src }) => src),
      target.src,
    );
  }

  private markMissing(target: EventTarget | null): void {
    if (!(target instanceof HTMLImageElement) || this.missing.has(target)) return;
    this.missing.set(target, target.src);
    target.src = MISSING_PICTURE;
  }

  private loadAgain(image: HTMLImageElement): void {
    const address = this.missing.get(image)!;
    this.missing.delete(image);
    this.loadPicture()(image, address);
  }
}
