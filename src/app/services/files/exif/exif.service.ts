import { inject, Injectable } from '@angular/core';
import { FileReaderService } from '@kit/services/file-reader.service';
import { degreesTag, emptyExif, EXIF_TAG, type ExifRecord, shortTag, textTag } from './exif-record';
import { exifOf, exifSegment, findExifSegment, MAX_EXIF_LENGTH } from './jpeg-exif-segment';
import { parseExif } from './parse-exif';
import { serializeExif } from './serialize-exif';

/** The data of the watermark that are also written into the photo's file. */
export interface WatermarkExif {
  /** "YYYY:MM:DD HH:mm:ss" */
  dateTime: string;
  software: string;
  description: string;
  position?: { latitude: number; longitude: number };
}

const MAX_THUMBNAIL_SIZE = 64_000;
const JPEG_SOI = [0xff, 0xd8];

/** Reads and writes the Exif data of JPEG photos. */
@Injectable({ providedIn: 'root' })
export class ExifService {
  private readonly fileReader = inject(FileReaderService);

  async read(jpeg: Blob): Promise<ExifRecord> {
    const exif = exifOf(await this.bytesOf(jpeg));
    return exif ? parseExif(exif) : emptyExif();
  }

  async write(jpeg: Blob, record: ExifRecord): Promise<Blob> {
    const { start, end } = findExifSegment(await this.bytesOf(jpeg));
    const segment = exifSegment(serialized(withValidThumbnail(record)));
    return new Blob([jpeg.slice(0, start), segment, jpeg.slice(end)], { type: jpeg.type });
  }

  /** The new image is upright already, so the orientation is set to normal. */
  normalizeOrientation(record: ExifRecord): ExifRecord {
    const main = record['0th'];
    if (main.has(EXIF_TAG.Orientation)) main.set(EXIF_TAG.Orientation, shortTag(1, record.littleEndian));
    return record;
  }

  writeWatermarkExif(
    jpeg: Blob,
    record: ExifRecord,
    { dateTime, software, description, position }: WatermarkExif,
  ): Promise<Blob> {
    const { littleEndian } = record;
    const main = new Map(record['0th'])
      .set(EXIF_TAG.Orientation, shortTag(1, littleEndian))
      .set(EXIF_TAG.DateTime, textTag(dateTime))
      .set(EXIF_TAG.Software, textTag(software));
    if (description) main.set(EXIF_TAG.ImageDescription, textTag(description));
    const exif = new Map(record.Exif).set(EXIF_TAG.DateTimeOriginal, textTag(dateTime));
    const gps = new Map(record.GPS);
    if (position) {
      gps
        .set(EXIF_TAG.GPSLatitudeRef, textTag(position.latitude < 0 ? 'S' : 'N'))
        .set(EXIF_TAG.GPSLatitude, degreesTag(position.latitude, littleEndian))
        .set(EXIF_TAG.GPSLongitudeRef, textTag(position.longitude < 0 ? 'W' : 'E'))
        .set(EXIF_TAG.GPSLongitude, degreesTag(position.longitude, littleEndian));
    }
    return this.write(jpeg, { ...record, '0th': main, Exif: exif, GPS: gps });
  }

  private async bytesOf(file: Blob): Promise<Uint8Array<ArrayBuffer>> {
    return new Uint8Array(await this.fileReader.readAsArrayBuffer(file));
  }
}

/** The texts may be too long for the segment. Then the thumbnail is left out. */
function serialized(record: ExifRecord): Uint8Array<ArrayBuffer> {
  const exif = serializeExif(record);
  return exif.length > MAX_EXIF_LENGTH ? serializeExif({ ...record, thumbnail: null }) : exif;
}

function withValidThumbnail(record: ExifRecord): ExifRecord {
  const { thumbnail } = record;
  const isValid =
    !thumbnail ||
    (thumbnail.length < MAX_THUMBNAIL_SIZE && JPEG_SOI.every((byte, index) => thumbnail[index] === byte));
  return isValid ? record : { ...record, thumbnail: null };
}
