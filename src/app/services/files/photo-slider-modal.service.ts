import { inject, Injectable } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { FileInfoService } from './file-info.service';

interface ListedFile {
  id?: number | string | null;
  /** Its MIME type. */
  type: string;
  previewUrl?: string | null;
}

/** Shows the photos of a list of files on the whole screen. */
@Injectable({ providedIn: 'root' })
export class PhotoSliderModalService {
  private readonly fileInfoService = inject(FileInfoService);
  private readonly modalPages = inject(ModalPages);

  /** Begins with the tapped file. Does nothing when that is no photo. */
  async open(files: readonly ListedFile[], id: ListedFile['id']): Promise<void> {
    const tapped = files.find((file) => file.id === id);
    if (!tapped || !this.fileInfoService.isImageType(tapped.type)) return;

    const photoUrls = files.flatMap(({ type, previewUrl }) =>
      previewUrl && this.fileInfoService.isImageType(type) ? [previewUrl] : [],
    );
    if (photoUrls.length) await this.openPhotos(photoUrls, tapped.previewUrl);
  }

  /** Begins with the first photo when `startUrl` is not in the list. */
  async openPhotos(photoUrls: readonly string[], startUrl?: string | null): Promise<void> {
    const initialIndex = Math.max(0, photoUrls.indexOf(startUrl ?? ''));
    const { LibPhotoSliderModalComponent } =
      await import('@kit/attachments/lib-photo-slider-modal.component');
    await this.modalPages.show(LibPhotoSliderModalComponent, { photoUrls, initialIndex });
  }
}
