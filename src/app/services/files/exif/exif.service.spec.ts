import { TestBed } from '@angular/core/testing';
import { FileReaderService } from '@kit/services/file-reader.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { EXIF_TAG, type ExifDirectory, type ExifRecord } from './exif-record';
import { ExifService } from './exif.service';

/** As a phone writes it, low bytes first: turned by 90 degrees, made by "Maker", with a speed among the GPS tags. */
const PHONE_EXIF = `
  4949 2a00 08000000
  0300  0f01 0200 06000000 32000000  1201 0300 01000000 06000000  2588 0400 01000000 38000000  00000000
  4d616b657200
  0100  0c00 0200 02000000 4b000000  00000000`;

describe('ExifService', () => {
  let service: ExifService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [new KitServicesFake().provide()] });
    service = TestBed.inject(ExifService);
  });

  const bytes = (hex: string) =>
    new Uint8Array(hex.match(/[\da-f]{2}/g)!.map((digits) => parseInt(digits, 16)));
  const photo = (segments = '') =>
    new Blob([bytes(`ffd8 ${segments} ffda 0002 1234 ffd9`)], { type: 'image/jpeg' });
  const phonePhoto = () => {
    const length = (bytes(PHONE_EXIF).length + 8).toString(16).padStart(4, '0');
    return photo(`ffe0 0004 0000 ffe1 ${length} 457869660000 ${PHONE_EXIF}`);
  };
  const text = (directory: ExifDirectory, tag: number) => new TextDecoder().decode(directory.get(tag)?.bytes);
  const hex = async (blob: Blob) =>
    Array.from(new Uint8Array(await TestBed.inject(FileReaderService).readAsArrayBuffer(blob)), (byte) =>
      byte.toString(16).padStart(2, '0'),
    ).join('');

  it('carries the data of a photo over to its compressed copy, upright', async () => {
    const record = service.normalizeOrientation(await service.read(phonePhoto()));
    const copy = await service.write(photo(), record);
    const read = await service.read(copy);

    expect(text(read['0th'], 0x010f)).toBe('Maker\0');
    expect(text(read.GPS, 0x000c)).toBe('K\0');
    expect(read['0th'].get(EXIF_TAG.Orientation)?.bytes).toEqual(bytes('0100'));
    expect(await hex(copy)).toMatch(/^ffd8ffe1.*ffda00021234ffd9$/);
    // Writing once more replaces the data instead of adding to it.
    expect((await service.write(copy, read)).size).toBe(copy.size);
  });

  it('records what a watermark says, and keeps the position that the photo had when there is no new one', async () => {
    const watermark = { dateTime: '2026:03:05 14:30:00', software: 'App 3.1', description: 'ул. Лесная' };
    const stamp = async (position?: { latitude: number; longitude: number }) => {
      const record = await service.read(phonePhoto());
      return service.read(await service.writeWatermarkExif(photo(), record, { ...watermark, position }));
    };

    const placed = await stamp({ latitude: -33.5, longitude: 151.2093 });
    expect(text(placed['0th'], EXIF_TAG.ImageDescription)).toBe('ул. Лесная\0');
    expect(text(placed.Exif, EXIF_TAG.DateTimeOriginal)).toBe('2026:03:05 14:30:00\0');
    expect(text(placed.GPS, EXIF_TAG.GPSLatitudeRef)).toBe('S\0');
    expect(placed.GPS.get(EXIF_TAG.GPSLatitude)?.bytes).toEqual(
      bytes('21000000 01000000 1e000000 01000000 00000000 10270000'),
    );
    expect([...(await stamp()).GPS.keys()]).toEqual([0x000c]);
  });

  it.each([
    ['ffd8', 63_999, true],
    ['ffd8', 64_000, false],
    ['0000', 10, false],
  ])('keeps a thumbnail that begins with %s and has %d bytes: %s', async (start, length, isKept) => {
    const thumbnail = new Uint8Array(length);
    thumbnail.set(bytes(start));
    const record: ExifRecord = { ...(await service.read(phonePhoto())), thumbnail };

    const written = await service.read(await service.write(photo(), record));
    expect(written.thumbnail?.length).toBe(isKept ? length : undefined);
  });

  it('gives up the thumbnail of a photo whose data would no longer fit with it', async () => {
    const record = await service.read(phonePhoto());
    const notes = { type: 7, count: 1500, bytes: new Uint8Array(1500) };
    const thumbnail = new Uint8Array(63_900);
    thumbnail.set(bytes('ffd8'));
    const full = { ...record, Exif: new Map([[0x927c, notes]]), thumbnail };
    const watermark = { dateTime: '2026:03:05 14:30:00', software: 'App 3.1', description: 'ул. Лесная' };

    const written = await service.read(await service.writeWatermarkExif(photo(), full, watermark));
    expect(written.thumbnail).toBeNull();
    expect(written.Exif.get(0x927c)).toEqual(notes);
  });
});
