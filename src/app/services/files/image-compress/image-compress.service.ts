import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { ExifService } from '../exif/exif.service';
import { canvasWithImage, encodedImage } from '../image-canvas';
import type { CompressRequest, CompressResponse } from './image-compress-messages';
import { betterImage, targetOf } from './image-target';

const DEFAULT_COMPRESS_QUALITY = 0.4;
const TYPE_WITH_EXIF = 'image/jpeg';

/** Makes photos smaller before they are attached. An image that can't be compressed is returned as it was. */
@Injectable({ providedIn: 'root' })
export class ImageCompressService {
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly exifService = inject(ExifService);

  optimizeImageBlob(image: Blob, quality = DEFAULT_COMPRESS_QUALITY): Promise<Blob> {
    return image.type === TYPE_WITH_EXIF
      ? this.optimizeWithExifData(image, quality)
      : this.compress(image, quality);
  }

  private async optimizeWithExifData(image: Blob, quality: number): Promise<Blob> {
    try {
      const compressed = await this.compress(image, quality);
      // An unchanged image still needs its own orientation.
      if (compressed === image) return image;
      const exif = this.exifService.normalizeOrientation(await this.exifService.read(image));
      return await this.exifService.write(compressed, exif);
    } catch (error) {
      console.warn('ImageCompressService error', error);
      return image;
    }
  }

  private async compress(image: Blob, quality: number): Promise<Blob> {
    if (typeof OffscreenCanvas === 'function' && typeof createImageBitmap === 'function') {
      try {
        return await this.compressInWorker(image, quality);
      } catch (error) {
        this.errorTracker.sendError(error, {});
      }
    }
    return this.compressOnMainThread(image, quality);
  }

  /** Each image gets a new worker, so that all of its memory is freed. */
  private async compressInWorker(image: Blob, quality: number): Promise<Blob> {
    const worker = new Worker(new URL('./image-compress.worker', import.meta.url), { type: 'module' });
    try {
      const { image: compressed, error } = await new Promise<CompressResponse>((resolve, reject) => {
        worker.onmessage = ({ data }: MessageEvent<CompressResponse>) => resolve(data);
        worker.onerror = ({ message }) => reject(new Error(message));
        worker.postMessage({ image, quality } satisfies CompressRequest);
      });
      if (error) throw new Error(error);
      return compressed ?? image;
    } finally {
      worker.terminate();
    }
  }

  private async compressOnMainThread(image: Blob, quality: number): Promise<Blob> {
    try {
      const { type, background } = targetOf(image);
      const canvas = await canvasWithImage(image, background);
      return betterImage(image, await encodedImage(canvas, type, quality));
    } catch (error) {
      this.errorTracker.sendError(error, {});
      return image;
    }
  }
}
