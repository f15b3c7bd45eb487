import { ChangeDetectionStrategy, Component, inject, model, signal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FilesStorageService } from '@app/services/files/files-storage.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IonContent } from '@ionic/angular/ion-content';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { HumanFileSizePipe } from '@kit/pipes/human-file-size.pipe';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** Shows the size of the app's files and can delete them. */
@Component({
  selector: 'app-file-storage-modal',
  imports: [
    HumanFileSizePipe,
    IonContent,
    LibAlertComponent,
    LibAlertOptionButtonComponent,
    LibBadgeComponent,
    LibBubblesLoaderComponent,
    LibInlineModalComponent,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './file-storage-modal.component.html',
  styleUrl: './file-storage-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileStorageModalComponent {
  private readonly filesStorageService = inject(FilesStorageService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly isOpen = model(false);

  /** Undefined while the files are being measured. */
  protected readonly totalSize = signal<number | undefined>(undefined);
  protected readonly isClearConfirmationAlertOpen = signal(false);
  protected readonly hasAsyncActionsFiles = signal(false);

  protected async modalOpened(): Promise<void> {
    const totalSize = await this.filesStorageService.calculate();
    if (this.isOpen()) this.totalSize.set(totalSize);
  }

  protected modalClosed(): void {
    this.totalSize.set(undefined);
    this.isOpen.set(false);
  }

  protected openClearConfirmation(): void {
    this.hasAsyncActionsFiles.set(this.asyncActionsQueue.filesUris().length > 0);
    this.isClearConfirmationAlertOpen.set(true);
  }

  protected async clear(): Promise<void> {
    this.isClearConfirmationAlertOpen.set(false);
    await this.loaderProvider.during(() => this.filesStorageService.clear());
    this.isOpen.set(false);
    await this.toastsService.showActionCompleteToast({
      message: this.translate.instant('modals.file-storage.storage-cleared-toast') as string,
    });
  }
}
