import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { LibAsyncUploadGalleryComponent } from '@kit/attachments/lib-async-upload-gallery.component';
import { LibFileWidgetComponent } from '@kit/attachments/lib-file-widget.component';
import { Cancel16IconComponent } from '@kit/icons/cancel-16-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { AttachmentsServiceToken } from '@kit/tokens';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';
import { exampleFile, examplePhoto, ExampleUploads } from './example-files';

const PHOTOS = [1, 2, 3, 4, 5].map((number) =>
  exampleFile(`photo-${number}.jpg`, { previewUrl: examplePhoto(String(number), number * 60) }),
);

@Component({
  selector: 'app-attachments-section',
  imports: [
    Cancel16IconComponent,
    LibAsyncUploadGalleryComponent,
    LibFileWidgetComponent,
    LibSimpleButtonComponent,
    LibraryExampleComponent,
  ],
  providers: [AsyncUploadQueue, { provide: AttachmentsServiceToken, useClass: ExampleUploads }],
  template: `
    <app-library-example
      name="Upload queue"
      code='queue.pushAttachments(files) <lib-async-upload-gallery [queue]="queue" />'
    >
      <lib-simple-button (click)="uploads.pushAttachments(photos)">{{
        say('Добавить пять фото', 'Add five photos')
      }}</lib-simple-button>
      <lib-async-upload-gallery id="uploads" [queue]="uploads" />
    </app-library-example>
    @for (state of states; track state.name) {
      <app-library-example [name]="state.name" [code]="state.code">
        <lib-async-upload-gallery [queue]="state.queue" />
      </app-library-example>
    }
    <app-library-example
      name="File rows"
      code='<lib-file-widget [fileName]="…" [contentType]="…" [fileSize]="…"><… right-icon /></lib-file-widget>'
    >
      <lib-file-widget
        [fileName]="say('Фото котла до ремонта.jpg', 'Boiler before the repair.jpg')"
        contentType="image/jpeg"
        [fileSize]="248000"
        [previewUrl]="photos[0].fileInfo.previewUrl"
      >
        <cancel-16-icon right-icon width="16" height="16" />
      </lib-file-widget>
      <lib-file-widget
        [fileName]="
          say(
            'Акт приёмки системы отопления третьего корпуса, подписанный.pdf',
            'Acceptance certificate for the heating system of the third building, signed.pdf'
          )
        "
        contentType="application/pdf"
        [fileSize]="1200"
      />
    </app-library-example>
    <app-library-example name="File row, error" code="<lib-file-widget … [isErrorPresent]='true' />">
      <lib-file-widget
        [fileName]="say('Видео.mp4', 'Video.mp4')"
        contentType="video/mp4"
        [fileSize]="98000000"
        [isErrorPresent]="true"
      />
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AttachmentsSection {
  protected readonly say = injectSay();
  protected readonly photos = PHOTOS;
  protected readonly uploads = new AsyncUploadQueue();
  protected readonly states = [
    { name: 'Uploaded', code: 'queue.pushInitialItems(files)', queue: this.uploaded() },
    { name: 'Waiting for its turn, uploading', code: 'item.isLoading()', queue: this.underWay() },
    { name: 'Refused, no connection', code: 'item.isAnyError()', queue: this.failed() },
  ];

  private uploaded(): AsyncUploadQueue {
    const queue = new AsyncUploadQueue();
    const brokenPreview = exampleFile(this.say('Снимок с объекта.jpg', 'Photo of the site.jpg'), {
      previewUrl: 'data:image/png,broken',
    });
    queue.pushInitialItems([
      brokenPreview,
      ...PHOTOS.slice(0, 2),
      exampleFile(this.say('Акт приёмки работ №118.pdf', 'Certificate of work no. 118.pdf')),
    ]);
    return queue;
  }

  private underWay(): AsyncUploadQueue {
    const queue = this.uploaded();
    queue.items.forEach((item, index) => (index === 1 ? item.setLoading() : item.setNew()));
    return queue;
  }

  private failed(): AsyncUploadQueue {
    const queue = this.uploaded();
    queue.items.forEach((item, index) => item.setError(index === 1 ? 0 : 422));
    return queue;
  }
}
