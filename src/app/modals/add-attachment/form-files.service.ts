import { inject, Injectable } from '@angular/core';
import { CapturesService } from '@app/services/files/captures.service';
import { ChooseFilesService } from '@app/services/files/choose-files.service';
import { FileInfoService } from '@app/services/files/file-info.service';
import type { FileIntakeOptions } from '@app/services/files/file-intake-options';
import { LocalSettingsService } from '@app/core/settings/local-settings.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { ChosenFile } from '@device/file-chooser/device-file-chooser';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslateService } from '@ngx-translate/core';
import { AndroidTakePhotoService } from '@app/modals/camera-preview/android-take-photo.service';

/**
 * Takes photos and chooses files for a form. Each method returns prepared files, which then belong to the form. An
 * empty list means that the agent gave up, or was told what went wrong.
 */
@Injectable({ providedIn: 'root' })
export class FormFilesService {
  private readonly androidTakePhotoService = inject(AndroidTakePhotoService);
  private readonly chooseFilesService = inject(ChooseFilesService);
  private readonly fileInfoService = inject(FileInfoService);
  private readonly capturesService = inject(CapturesService);
  private readonly localSettings = inject(LocalSettingsService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly isIos = inject(PlatformDefinitionService).isIos();

  async takePhotoAndroid(issueSequentialId?: number): Promise<FileInfo[]> {
    const capture = await this.androidTakePhotoService.takePhoto();
    if (!capture) return [];
    const intake = {
      photoQuality: capture.photoQuality ?? undefined,
      options: { isCameraCapture: true, issueSequentialId },
    };
    try {
      return [await this.underLoader(() => this.fileInfoService.getFileByURI(capture.uri, intake))];
    } catch (error) {
      console.warn('A capture could not be prepared', error);
      await this.capturesService.discard(capture.uri);
      await this.tellUnreadable();
      return [];
    }
  }

  /** @param input the element into which the phone's camera has just put a photo. */
  async takePhotoIos(input: HTMLInputElement, issueSequentialId?: number): Promise<FileInfo[]> {
    const files = [...(input.files ?? [])];
    // Emptied, so that the same photo can be chosen again.
    input.value = '';
    return this.underLoader(() => this.prepare(files, { isCameraCapture: true, issueSequentialId }));
  }

  chooseFiles(): Promise<FileInfo[]> {
    if (!this.isIos) {
      return this.underLoader(async () => this.prepare(await this.chooseFilesService.chooseFile()));
    }
    return this.chooseFilesService.chooseFile().then((files) => this.underLoader(() => this.prepare(files)));
  }

  /** Deletes files that were not sent. */
  drop(files: readonly FileInfo[]): void {
    for (const file of files) {
      this.fileInfoService.releasePreviewUrl(file);
      void this.capturesService.discard(file.localURL);
    }
  }

  private async prepare(
    files: readonly (File | ChosenFile)[],
    options?: FileIntakeOptions,
  ): Promise<FileInfo[]> {
    if (!files.length) return [];
    const prepared = await this.fileInfoService.prepareFiles(files, options);
    if (!prepared.length) await this.tellUnreadable();
    return prepared;
  }

  private underLoader<T>(work: () => Promise<T>): Promise<T> {
    const { imagesOptimization } = this.localSettings.settings;
    return this.loaderProvider.during(
      work,
      imagesOptimization ? { message: this.text('providers.loader-provider.optimization-message') } : {},
    );
  }

  private async tellUnreadable(): Promise<void> {
    await this.toastsService.showErrorToast({ message: this.text('modals.add-attachments.unreadable') });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
