import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import type { AlertButton } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AlertPresenter } from '../alerts/alert-presenter';
import { ownMarkup } from '../alerts/own-markup';
import { Cancel16IconComponent } from '../icons/cancel-16-icon.component';
import { LibContentTypeIconComponent } from '../icons/lib-content-type-icon.component';
import { HumanFileSizePipe } from '../pipes/human-file-size.pipe';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { FileInfoServiceToken, TranslateServiceToken } from '../tokens';
import type { AsyncUploadQueueItem } from './async-upload-queue-item';
import { PreviewState, UploadState } from './upload-state';

const UPLOAD_ERROR = 'pages.history-events.new-comment-form.file-loading-unknown-error';

/** A file of the upload queue, with its progress or error. */
@Component({
  selector: 'lib-attachment-item',
  imports: [
    Cancel16IconComponent,
    HumanFileSizePipe,
    IonSpinner,
    LibContentTypeIconComponent,
    LibIconButtonComponent,
    LibTranslatePipe,
  ],
  templateUrl: './lib-attachment-item.component.html',
  styleUrl: './lib-attachment-item.component.css',
  host: { '[class.image]': 'isImage()', '[class.error]': 'isAnyError()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAttachmentItemComponent {
  private readonly alertPresenter = inject(AlertPresenter);
  private readonly fileInfoService = inject(FileInfoServiceToken);
  private readonly translate = inject(TranslateServiceToken);

  readonly queueItem = input.required<AsyncUploadQueueItem>();
  readonly state = input.required<UploadState>();
  readonly previewState = input.required<PreviewState>();

  readonly remove = output<void>();
  readonly reload = output<void>();
  readonly checkPreviewQueue = output<void>();
  readonly openPreviewSlider = output<void>();

  protected readonly loaded = signal(false);
  protected readonly isPreviewBroken = signal(false);
  private reloadTried = false;

  protected readonly fileInfo = computed(() => this.queueItem().attachment.fileInfo);
  protected readonly isImage = computed(() => this.fileInfoService.isImageType(this.fileInfo().type));
  protected readonly isPreviewWanted = computed(() => this.previewState() !== PreviewState.New);
  protected readonly previewSource = computed(
    () => this.fileInfo().thumbPreviewUrl || this.fileInfo().previewUrl,
  );
  protected readonly isAnyError = computed(
    () => this.state() === UploadState.ServerError || this.state() === UploadState.NetworkError,
  );
  protected readonly isUnderWay = computed(
    () => this.state() === UploadState.New || this.state() === UploadState.Loading,
  );

  protected readonly label = computed(() =>
    this.isAnyError() ? `${this.fileInfo().name}: ${this.text(UPLOAD_ERROR)}` : this.fileInfo().name,
  );

  constructor() {
    void this.alertPresenter.loadAhead();
  }

  protected handlePreviewLoad(): void {
    this.loaded.set(true);
    this.passPreviewTurn();
  }

  /** After a broken picture the next ones are still loaded. */
  protected handlePreviewError(): void {
    this.isPreviewBroken.set(true);
    this.passPreviewTurn();
  }

  protected async handleClick(): Promise<void> {
    if (this.fileInfo().isTooBig) return;
    if (!this.isAnyError()) {
      if (this.isImage()) this.openPreviewSlider.emit();
    } else if (!this.reloadTried) {
      this.reloadTried = true;
      this.reload.emit();
    } else {
      await this.showLoadingError();
    }
  }

  protected async handleRemove(): Promise<void> {
    await this.showAlert(this.text('pages.new-issue.delete-attachment'), undefined, [
      { text: this.text('button.to-cancel'), cssClass: 'secondary' },
      {
        text: this.text('button.delete'),
        cssClass: 'negative-button',
        handler: () => this.remove.emit(),
      },
    ]);
  }

  private async showLoadingError(): Promise<void> {
    const message = this.text('pages.history-events.new-comment-form.try-to-reload-file', {
      fileName: this.fileInfo().name,
    });
    await this.showAlert(this.text(UPLOAD_ERROR), message, [
      {
        text: this.text('button.delete'),
        cssClass: 'negative-button',
        handler: () => void this.handleRemove(),
      },
      {
        text: this.text('pages.history-events.new-comment-form.reload'),
        handler: () => this.reload.emit(),
      },
    ]);
  }

  private async showAlert(
    header: string,
    message: string | undefined,
    buttons: AlertButton[],
  ): Promise<void> {
    await this.alertPresenter.present({
      header,
      message: message && ownMarkup(message),
      buttons,
      cssClass: 'rounded-alert',
    });
  }

  private passPreviewTurn(): void {
    if (this.queueItem().isPreviewDone()) return;
    this.queueItem().setPreviewDone();
    this.checkPreviewQueue.emit();
  }

  private text(key: string, params?: Record<string, unknown>): string {
    return this.translate.instant(key, params) as string;
  }
}
