import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { FileInfoServiceToken } from '../tokens';
import type { AsyncUploadQueue } from './async-upload-queue';
import type { AsyncUploadQueueItem } from './async-upload-queue-item';
import { LibAttachmentItemComponent } from './lib-attachment-item.component';

/** The files of an upload queue in a row of tiles. */
@Component({
  selector: 'lib-async-upload-gallery',
  imports: [LibAttachmentItemComponent],
  template: `
    @if (queue().isPresent()) {
      <div class="row">
        @for (item of queue().items; track item.hash) {
          <lib-attachment-item
            [queueItem]="item"
            [state]="item.state"
            [previewState]="item.previewState"
            (checkPreviewQueue)="queue().checkPreviewQueue()"
            (remove)="queue().deleteItemFromQueue(item)"
            (reload)="queue().reloadFile(item)"
            (openPreviewSlider)="openPreviewSlider(item)"
          />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .row {
      display: flex;
      gap: 16px;
      /*
       * The row cuts off what is outside its box, so the padding leaves room for the delete buttons and their tap
       * areas.
       */
      margin: -6px 0 0 -4px;
      padding: 16px 16px 10px 4px;
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAsyncUploadGalleryComponent {
  private readonly fileInfoService = inject(FileInfoServiceToken);
  private readonly modalController = inject(ModalController);

  readonly queue = input.required<AsyncUploadQueue>();

  private isSliderOpening = false;

  protected async openPreviewSlider(item: AsyncUploadQueueItem): Promise<void> {
    // Two quick taps open one slider.
    if (this.isSliderOpening) return;
    this.isSliderOpening = true;
    try {
      await this.showPhotos(item);
    } finally {
      this.isSliderOpening = false;
    }
  }

  private async showPhotos(item: AsyncUploadQueueItem): Promise<void> {
    const photoUrls = this.queue()
      .items.map(({ attachment }) => attachment.fileInfo)
      .filter(({ type }) => this.fileInfoService.isImageType(type))
      .map(({ previewUrl }) => previewUrl);
    const initialIndex = photoUrls.indexOf(item.attachment.fileInfo.previewUrl);

    const { LibPhotoSliderModalComponent } = await import('./lib-photo-slider-modal.component');
    const modal = await this.modalController.create({
      component: LibPhotoSliderModalComponent,
      componentProps: { photoUrls, initialIndex },
    });
    await modal.present();
  }
}
