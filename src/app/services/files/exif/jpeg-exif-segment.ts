/** Two bytes FF E1, two of length, then "Exif" and two zeros. */
const SEGMENT_HEADER_SIZE = 10;
const EXIF_MARK = [0x45, 0x78, 0x69, 0x66, 0, 0];
const START_OF_SCAN = 0xda;
const MAX_SEGMENT_LENGTH = 0xffff;
/** The room for data in a segment, without its length and name. */
export const MAX_EXIF_LENGTH = MAX_SEGMENT_LENGTH - 2 - EXIF_MARK.length;

export interface JpegPart {
  start: number;
  end: number;
}

/** The place of the photo's Exif segment, or an empty place at the beginning where one can be inserted. */
export function findExifSegment(jpeg: Uint8Array): JpegPart {
  if (jpeg[0] !== 0xff || jpeg[1] !== 0xd8) throw new Error('Not a JPEG');
  let start = 2;
  while (jpeg[start] === 0xff && jpeg[start + 1] !== START_OF_SCAN) {
    const end = start + 2 + (jpeg[start + 2] << 8) + jpeg[start + 3];
    const isExif =
      jpeg[start + 1] === 0xe1 && EXIF_MARK.every((byte, index) => jpeg[start + 4 + index] === byte);
    if (isExif) return { start, end };
    start = end;
  }
  return { start: 2, end: 2 };
}

export function exifOf(jpeg: Uint8Array<ArrayBuffer>): Uint8Array<ArrayBuffer> | null {
  const { start, end } = findExifSegment(jpeg);
  return end > start ? jpeg.subarray(start + SEGMENT_HEADER_SIZE, end) : null;
}

export function exifSegment(exif: Uint8Array<ArrayBuffer>): Uint8Array<ArrayBuffer> {
  if (exif.length > MAX_EXIF_LENGTH) throw new Error('The Exif data is too long for a JPEG');
  const length = 2 + EXIF_MARK.length + exif.length;
  const segment = new Uint8Array(2 + length);
  segment.set([0xff, 0xe1, length >> 8, length & 0xff, ...EXIF_MARK]);
  segment.set(exif, SEGMENT_HEADER_SIZE);
  return segment;
}
