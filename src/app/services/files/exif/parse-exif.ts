import { emptyExif, EXIF_TAG, type ExifDirectory, type ExifRecord, type ExifTag } from './exif-record';

/** The size of one value in bytes, by the number of its type. */
const TYPE_SIZES = [0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8, 4];
const LITTLE_ENDIAN_MARK = 0x4949;
const HEADER_SIZE = 8;
const ENTRY_SIZE = 12;

/** Reads a photo's Exif data. Cameras often break the rules, so what can't be read is left out. */
export function parseExif(data: Uint8Array<ArrayBuffer>): ExifRecord {
  if (data.length < HEADER_SIZE) return emptyExif();
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength);
  const littleEndian = view.getUint16(0) === LITTLE_ENDIAN_MARK;

  const readTag = (position: number): ExifTag | undefined => {
    const type = view.getUint16(position + 2, littleEndian);
    const count = view.getUint32(position + 4, littleEndian);
    const length = (TYPE_SIZES[type] ?? 0) * count;
    const start = length > 4 ? view.getUint32(position + 8, littleEndian) : position + 8;
    if (length === 0 || start + length > data.length) return undefined;
    return { type, count, bytes: data.slice(start, start + length) };
  };

  const readDirectory = (offset: number | undefined): { directory: ExifDirectory; next?: number } => {
    const directory: ExifDirectory = new Map();
    if (!offset || offset + 2 > data.length) return { directory };
    const end = offset + 2 + ENTRY_SIZE * view.getUint16(offset, littleEndian);
    if (end > data.length) return { directory };
    for (let position = offset + 2; position < end; position += ENTRY_SIZE) {
      const tag = readTag(position);
      if (tag) directory.set(view.getUint16(position, littleEndian), tag);
    }
    return { directory, next: end + 4 > data.length ? undefined : view.getUint32(end, littleEndian) };
  };

  /** Offsets are computed again when the data are written, so they are dropped. */
  const takeNumber = (directory: ExifDirectory, number: number): number | undefined => {
    const tag = directory.get(number);
    directory.delete(number);
    return tag?.bytes.length === 4 ? new DataView(tag.bytes.buffer).getUint32(0, littleEndian) : undefined;
  };

  const { directory: main, next } = readDirectory(view.getUint32(4, littleEndian));
  const { directory: exif } = readDirectory(takeNumber(main, EXIF_TAG.ExifPointer));
  const { directory: thumbnailFacts } = readDirectory(next);
  const thumbnailStart = takeNumber(thumbnailFacts, EXIF_TAG.ThumbnailOffset);
  const thumbnailLength = takeNumber(thumbnailFacts, EXIF_TAG.ThumbnailLength);
  return {
    ...emptyExif(),
    littleEndian,
    '0th': main,
    Exif: exif,
    Interop: readDirectory(takeNumber(exif, EXIF_TAG.InteropPointer)).directory,
    GPS: readDirectory(takeNumber(main, EXIF_TAG.GPSPointer)).directory,
    '1st': thumbnailFacts,
    thumbnail:
      thumbnailStart && thumbnailLength ? data.slice(thumbnailStart, thumbnailStart + thumbnailLength) : null,
  };
}
