import { inject, Injectable } from '@angular/core';
import { ExifService } from '../exif/exif.service';
import type { FileIntakeOptions } from '../file-intake-options';
import { drawWatermark } from './draw-watermark';
import { WatermarkFactsService } from './watermark-facts.service';

/** Writes on a photo, and into its file, when, where and for which ticket it was taken. */
@Injectable({ providedIn: 'root' })
export class PhotoWatermarkService {
  private readonly exifService = inject(ExifService);
  private readonly watermarkFacts = inject(WatermarkFactsService);

  async stampCapture(photo: Blob, { issueSequentialId }: FileIntakeOptions): Promise<Blob> {
    const { lines, exif } = await this.watermarkFacts.collect(issueSequentialId);
    const stamped = await drawWatermark(photo, lines);
    return this.exifService.writeWatermarkExif(stamped, await this.exifService.read(photo), exif);
  }
}
