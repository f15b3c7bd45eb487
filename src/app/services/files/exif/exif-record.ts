/** A value of the photo's data. Its bytes are kept as they are. */
export interface ExifTag {
  type: number;
  count: number;
  bytes: Uint8Array<ArrayBuffer>;
}

/** By tag number. */
export type ExifDirectory = Map<number, ExifTag>;

export interface ExifRecord {
  littleEndian: boolean;
  '0th': ExifDirectory;
  Exif: ExifDirectory;
  Interop: ExifDirectory;
  GPS: ExifDirectory;
  /** The directory that describes the thumbnail. */
  '1st': ExifDirectory;
  thumbnail: Uint8Array<ArrayBuffer> | null;
}

export const EXIF_TAG = {
  ImageDescription: 0x010e,
  Orientation: 0x0112,
  Software: 0x0131,
  DateTime: 0x0132,
  ThumbnailOffset: 0x0201,
  ThumbnailLength: 0x0202,
  ExifPointer: 0x8769,
  GPSPointer: 0x8825,
  DateTimeOriginal: 0x9003,
  InteropPointer: 0xa005,
  GPSLatitudeRef: 0x0001,
  GPSLatitude: 0x0002,
  GPSLongitudeRef: 0x0003,
  GPSLongitude: 0x0004,
} as const;

const TYPE = { ascii: 2, short: 3, long: 4, rational: 5 } as const;

export function emptyExif(): ExifRecord {
  return {
    littleEndian: false,
    '0th': new Map(),
    Exif: new Map(),
    Interop: new Map(),
    GPS: new Map(),
    '1st': new Map(),
    thumbnail: null,
  };
}

/** The length counts bytes, which are more than the letters for any text but plain Latin. */
export function textTag(text: string): ExifTag {
  const bytes = new TextEncoder().encode(`${text}\0`);
  return { type: TYPE.ascii, count: bytes.length, bytes };
}

export function shortTag(value: number, littleEndian: boolean): ExifTag {
  const view = new DataView(new ArrayBuffer(2));
  view.setUint16(0, value, littleEndian);
  return { type: TYPE.short, count: 1, bytes: new Uint8Array(view.buffer) };
}

export function longTag(value: number, littleEndian: boolean): ExifTag {
  return { ...longs([value], littleEndian), type: TYPE.long, count: 1 };
}

/** Degrees, minutes and seconds with four decimals. */
export function degreesTag(degrees: number, littleEndian: boolean): ExifTag {
  const precision = 10_000;
  const total = Math.round(Math.abs(degrees) * 3600 * precision);
  const minutes = Math.floor(total / (60 * precision));
  const rationals = [Math.floor(minutes / 60), 1, minutes % 60, 1, total % (60 * precision), precision];
  return { ...longs(rationals, littleEndian), type: TYPE.rational, count: 3 };
}

function longs(values: number[], littleEndian: boolean): Pick<ExifTag, 'bytes'> {
  const view = new DataView(new ArrayBuffer(4 * values.length));
  values.forEach((value, index) => view.setUint32(4 * index, value, littleEndian));
  return { bytes: new Uint8Array(view.buffer) };
}
