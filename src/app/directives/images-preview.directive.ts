import { Directive, ElementRef, inject } from '@angular/core';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';

/** Shows the pictures of a text over the whole screen, from the tapped one on. */
@Directive({ selector: '[imagesPreview]', host: { '(click)': 'onClick($event.target)' } })
export class ImagesPreviewDirective {
  private readonly photoSliderModalService = inject(PhotoSliderModalService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected onClick(target: EventTarget | null): void {
    if (!(target instanceof HTMLImageElement)) return;
    const photoUrls = Array.from(this.host.querySelectorAll('img'), ({ src }) => src);
    void this.photoSliderModalService.openPhotos(photoUrls, target.src);
  }
}
