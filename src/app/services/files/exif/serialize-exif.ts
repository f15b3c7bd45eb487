import { EXIF_TAG, type ExifDirectory, type ExifRecord, longTag } from './exif-record';

const HEADER_SIZE = 8;

/** The opposite of `parseExif`. Each directory is followed by its longer values. */
export function serializeExif(record: ExifRecord): Uint8Array<ArrayBuffer> {
  const { littleEndian } = record;
  const pointer = (value: number) => longTag(value, littleEndian);
  const main = new Map(record['0th']);
  const exif = new Map(record.Exif);
  const thumbnailFacts = new Map(record.thumbnail && record['1st']);

  // Pointers to other directories must take their room before their values are known.
  if (record.Interop.size > 0) exif.set(EXIF_TAG.InteropPointer, pointer(0));
  if (exif.size > 0) main.set(EXIF_TAG.ExifPointer, pointer(0));
  if (record.GPS.size > 0) main.set(EXIF_TAG.GPSPointer, pointer(0));
  if (record.thumbnail) {
    thumbnailFacts.set(EXIF_TAG.ThumbnailOffset, pointer(0));
    thumbnailFacts.set(EXIF_TAG.ThumbnailLength, pointer(record.thumbnail.length));
  }

  const starts = new Map<ExifDirectory, number>();
  let end = HEADER_SIZE;
  for (const directory of [main, exif, record.Interop, record.GPS, thumbnailFacts]) {
    if (directory !== main && directory.size === 0) continue;
    starts.set(directory, end);
    end += directorySize(directory);
  }
  const pointTo = (from: ExifDirectory, tag: number, to: ExifDirectory) =>
    from.has(tag) && from.set(tag, pointer(starts.get(to)!));
  pointTo(exif, EXIF_TAG.InteropPointer, record.Interop);
  pointTo(main, EXIF_TAG.ExifPointer, exif);
  pointTo(main, EXIF_TAG.GPSPointer, record.GPS);
  if (record.thumbnail) thumbnailFacts.set(EXIF_TAG.ThumbnailOffset, pointer(end));

  const data = new Uint8Array(end + (record.thumbnail?.length ?? 0));
  const view = new DataView(data.buffer);
  view.setUint16(0, littleEndian ? 0x4949 : 0x4d4d);
  view.setUint16(2, 42, littleEndian);
  view.setUint32(4, HEADER_SIZE, littleEndian);
  for (const [directory, start] of starts) {
    const next = directory === main ? (starts.get(thumbnailFacts) ?? 0) : 0;
    writeDirectory(view, directory, { start, next, littleEndian });
  }
  if (record.thumbnail) data.set(record.thumbnail, end);
  return data;
}

function directorySize(directory: ExifDirectory): number {
  const values = [...directory.values()].reduce((total, { bytes }) => total + roomBehind(bytes), 0);
  return 2 + 12 * directory.size + 4 + values;
}

/** Values of up to four bytes stand in the directory itself. Longer ones follow it, each at an even position. */
function roomBehind({ length }: Uint8Array): number {
  return length > 4 ? length + (length % 2) : 0;
}

function writeDirectory(
  view: DataView<ArrayBuffer>,
  directory: ExifDirectory,
  { start, next, littleEndian }: { start: number; next: number; littleEndian: boolean },
): void {
  const data = new Uint8Array(view.buffer);
  let entry = start + 2;
  let values = entry + 12 * directory.size + 4;
  view.setUint16(start, directory.size, littleEndian);
  for (const [number, { type, count, bytes }] of [...directory].sort(([a], [b]) => a - b)) {
    view.setUint16(entry, number, littleEndian);
    view.setUint16(entry + 2, type, littleEndian);
    view.setUint32(entry + 4, count, littleEndian);
    if (bytes.length > 4) view.setUint32(entry + 8, values, littleEndian);
    data.set(bytes, bytes.length > 4 ? values : entry + 8);
    values += roomBehind(bytes);
    entry += 12;
  }
  view.setUint32(entry, next, littleEndian);
}
