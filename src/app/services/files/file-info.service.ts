import { inject, Injectable, Injector } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { LocalSettingsService } from '@app/core/settings/local-settings.service';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { ChosenFile } from '@device/file-chooser/device-file-chooser';
import { DeviceFiles } from '@device/files/device-files';
import type { FileInfo, PickedFile } from '@kit/attachments/attachment-upload';
import { FileReaderService } from '@kit/services/file-reader.service';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { type FileIntakeOptions, PhotoQuality } from './file-intake-options';

const IMAGE_TYPES = ['image/jpeg', 'image/png'];
const MEGABYTE = 1024 * 1024;

interface Intake {
  /** The name and type as the caller knows them: phones store no type and guess it by the name's ending. */
  name?: string;
  type?: string;
  photoQuality?: PhotoQuality;
  options?: FileIntakeOptions;
}

/** Turns a chosen file or a photo into a `FileInfo`, which forms, queues and galleries use. */
@Injectable({ providedIn: 'root' })
export class FileInfoService {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly settingsModel = inject(SettingsModel);
  private readonly localSettings = inject(LocalSettingsService);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly fileReader = inject(FileReaderService);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly injector = inject(Injector);

  /** One after another, since photos need much memory. Returns an empty list when one of them fails. */
  async prepareFiles(
    files: readonly (File | ChosenFile)[],
    options: FileIntakeOptions = {},
  ): Promise<FileInfo[]> {
    const prepared: FileInfo[] = [];
    try {
      for (const file of files) {
        const isChosen = 'uri' in file;
        prepared.push(
          await (isChosen
            ? this.getFileByURI(file.uri, { name: file.name, type: file.type, options })
            : this.prepare(file, { options })),
        );
      }
      return prepared;
    } catch (error) {
      prepared.forEach((fileInfo) => this.releasePreviewUrl(fileInfo));
      this.errorTracker.sendError(error, { files });
      return [];
    }
  }

  async getFileByURI(uri: string, intake: Intake = {}): Promise<FileInfo> {
    return this.prepare(await this.deviceFiles.file(uri), intake, uri);
  }

  isImageType(mimeType: string): boolean {
    return IMAGE_TYPES.includes(mimeType);
  }

  /** Call it when a prepared file is dropped. A file that is handed on still needs its preview. */
  releasePreviewUrl(fileInfo?: FileInfo): void {
    if (fileInfo?.previewUrl.startsWith('blob:')) URL.revokeObjectURL(fileInfo.previewUrl);
  }

  private async prepare(file: PickedFile, intake: Intake, localURL?: string): Promise<FileInfo> {
    const type = intake.type || file.type || this.defaultType(intake.options);
    const name = intake.name || file.name;
    const optimizedBlob = await this.optimize(file, type, intake);
    const { size } = optimizedBlob ?? file;
    const isTooBig = size / MEGABYTE > this.settingsModel.getMaxFileSizeInMB();
    const previewUrl = await this.previewUrl(optimizedBlob ?? file, optimizedBlob ? undefined : localURL);
    return { name, size, type, isTooBig, optimizedBlob, localURL, previewUrl, fileInstance: file };
  }

  /** The camera of iOS doesn't always name the type. */
  private defaultType({ isCameraCapture }: FileIntakeOptions = {}): string {
    return this.platform.isIos() && isCameraCapture ? 'image/jpeg' : '';
  }

  /** Returns null for a file that stays as it is, without reading it. */
  private async optimize(
    file: PickedFile,
    type: string,
    { photoQuality, options }: Intake,
  ): Promise<Blob | null> {
    if (!this.isImageType(type)) return null;
    const isStamped = options?.isCameraCapture && this.localSettings.settings.photoWatermark;
    const isCompressed = this.shouldCompressImage(photoQuality);
    if (!isStamped && !isCompressed) return null;

    const image = await this.fileReader.readAsBlob(file, type);
    const stamped = isStamped ? await this.stamp(image, options) : image;
    return isCompressed ? this.compress(stamped, photoQuality) : stamped;
  }

  private async stamp(photo: Blob, options: FileIntakeOptions): Promise<Blob> {
    const { PhotoWatermarkService } = await import('./photo-watermark/photo-watermark.service');
    return this.injector.get(PhotoWatermarkService).stampCapture(photo, options);
  }

  private async compress(image: Blob, photoQuality?: PhotoQuality): Promise<Blob> {
    const { ImageCompressService } = await import('./image-compress/image-compress.service');
    return this.injector.get(ImageCompressService).optimizeImageBlob(image, photoQuality);
  }

  private shouldCompressImage(photoQuality?: PhotoQuality): boolean {
    if (photoQuality) return photoQuality !== PhotoQuality.HIGH;
    return Boolean(this.localSettings.settings.imagesOptimization);
  }

  private previewUrl(data: Blob | PickedFile, uri?: string): Promise<string> {
    return uri ? this.deviceFiles.webUrl(uri) : Promise.resolve(URL.createObjectURL(data as Blob));
  }
}
