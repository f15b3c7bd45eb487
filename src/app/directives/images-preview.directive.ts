import { Directive, ElementRef, inject, input } from '@angular/core';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';
import { MISSING_PICTURE } from '@kit/html/held-pictures';

/**
 * Shows the pictures of a text over the whole screen, from the tapped one on. One that could not be loaded has a
 * quiet sign in its place, and is asked for again by a tap. One that is `aria-busy` is still on its way.
 */
@Directive({
  selector: '[imagesPreview]',
  host: { '(click)': 'onClick($event.target)', '(keydown.enter)': 'onClick($event.target)' },
})
export class ImagesPreviewDirective {
  private readonly photoSliderModalService = inject(PhotoSliderModalService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** How a missing picture is asked for again; by its address, if nothing else is said. */
  readonly loadPicture = input<(image: HTMLImageElement, address: string) => unknown>(
    (image, address) => (image.src = address),
  );

  /** The addresses of the pictures that are missing. */
  private readonly missing = new WeakMap<HTMLImageElement, string>();

  constructor() {
    // Pictures don't pass their failures on to the elements around them.
    this.host.addEventListener('error', ({ target }) => this.markMissing(target), { capture: true });
  }

  protected onClick(target: EventTarget | null): void {
    if (!(target instanceof HTMLImageElement)) return;
    if (this.missing.has(target)) return this.loadAgain(target);
    // Its link has been followed.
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
