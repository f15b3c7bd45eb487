import { inject, Injectable } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import { FileInfoService } from './file-info.service';

interface ListedFile {
  id?: number | string | null;
  /** Its MIME type. */
  type: string;
  previewUrl?: string | null;
}

/** Opens the photos of a list of files over the whole screen. */
@Injectable({ providedIn: 'root' })
export class PhotoSliderModalService {
  private readonly fileInfoService = inject(FileInfoService);
  private readonly modalPages = inject(ModalPages);

  /** Starts at the tapped file; opens nothing when that is no photo. */
  async open(files: readonly ListedFile[], id: ListedFile['id']): Promise<void> {
    const tapped = files.find((file) => file.id === id);
    if (!tapped || !this.fileInfoService.isImageType(tapped.type)) return;

    const photoUrls = files.flatMap(({ type, previewUrl }) =>
      previewUrl && this.fileInfoService.isImageType(type) ? [previewUrl] : [],
    );
    if (photoUrls.length) await this.openPhotos(photoUrls, tapped.previewUrl);
  }

  /** Starts at the first photo when the address is not among them, as that of a preview that failed. */
  async openPhotos(photoUrls: readonly string[], startUrl?: string | null): Promise<void> {
    const initialIndex = Math.max(0, photoUrls.indexOf(startUrl ?? ''));
    const { LibPhotoSliderModalComponent } =
      await import('@kit/attachments/lib-photo-slider-modal.component');
    await this.modalPages.show(LibPhotoSliderModalComponent, { photoUrls, initialIndex });
  }
}
