import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { emptyExif, EXIF_TAG, shortTag, textTag } from '../exif/exif-record';
import { ExifService } from '../exif/exif.service';
import type { CompressRequest, CompressResponse } from './image-compress-messages';
import { ImageCompressService } from './image-compress.service';

describe('ImageCompressService', () => {
  const reports: unknown[] = [];
  let requests: CompressRequest[];
  let work: (image: Blob) => CompressResponse;
  let running: number;
  let service: ImageCompressService;
  let exifService: ExifService;

  class WorkerFake {
    onmessage?: (event: { data: CompressResponse }) => void;
    onerror?: (event: { message: string }) => void;

    constructor() {
      running++;
    }

    postMessage(request: CompressRequest): void {
      requests.push(request);
      queueMicrotask(() => {
        try {
          this.onmessage?.({ data: work(request.image) });
        } catch (error) {
          this.onerror?.({ message: String(error) });
        }
      });
    }

    terminate(): void {
      running--;
    }
  }

  beforeEach(() => {
    [requests, reports.length, running] = [[], 0, 0];
    vi.stubGlobal('Worker', WorkerFake);
    vi.stubGlobal('OffscreenCanvas', class {});
    vi.stubGlobal('createImageBitmap', () => undefined);
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        { provide: ErrorTrackerService, useValue: { sendError: (error: unknown) => reports.push(error) } },
      ],
    });
    service = TestBed.inject(ImageCompressService);
    exifService = TestBed.inject(ExifService);
  });

  afterEach(() => vi.unstubAllGlobals());

  const jpeg = (pixels: string) =>
    new Blob([new Uint8Array([0xff, 0xd8, 0xff, 0xda]), pixels], { type: 'image/jpeg' });

  function photo(): Promise<Blob> {
    const turned = new Map([
      [EXIF_TAG.Orientation, shortTag(6, false)],
      [EXIF_TAG.Software, textTag('Camera')],
    ]);
    return exifService.write(jpeg('large'), { ...emptyExif(), '0th': turned });
  }

  it('gives the smaller photo the data of the large one, upright as its pixels now are', async () => {
    work = () => ({ image: jpeg('s') });
    const compressed = await service.optimizeImageBlob(await photo(), 0.8);
    const { '0th': main } = await exifService.read(compressed);

    expect(Array.from(main.get(EXIF_TAG.Orientation)!.bytes)).toEqual([0, 1]);
    expect(new TextDecoder().decode(main.get(EXIF_TAG.Software)!.bytes)).toBe('Camera\0');
    expect([requests[0].quality, running]).toEqual([0.8, 0]);
  });

  it('leaves a photo that does not get smaller exactly as it was, its orientation included', async () => {
    work = () => ({});
    const original = await photo();
    expect(await service.optimizeImageBlob(original)).toBe(original);
    expect([requests[0].quality, reports.length]).toEqual([0.4, 0]);
  });

  it('reports and answers the image that nothing can compress', async () => {
    work = () => {
      throw new Error('The image cannot be decoded');
    };
    const image = new Blob(['not a picture'], { type: 'image/png' });
    expect(await service.optimizeImageBlob(image)).toBe(image);
    expect([reports.length, running]).toEqual([2, 0]);
  });
});
