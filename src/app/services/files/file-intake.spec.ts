import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { LocalSettingsService } from '@app/core/settings/local-settings.service';
import { SettingsModel } from '@app/core/settings/settings.model';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { FileInfoService } from './file-info.service';
import { type FileIntakeOptions, PhotoQuality } from './file-intake-options';
import { FilesManagerService } from './files-manager.service';
import { ImageCompressService } from './image-compress/image-compress.service';
import { PhotoWatermarkService } from './photo-watermark/photo-watermark.service';

describe('Files', () => {
  let kit: KitServicesFake;
  let files: DeviceFilesFake;
  let settings: { imagesOptimization: boolean; photoWatermark?: boolean };
  let maxFileSize: number;
  let compressions: unknown[];
  let reports: unknown[];
  let openPreviews: Set<string>;

  beforeEach(() => {
    [kit, files, compressions, reports] = [new KitServicesFake(), new DeviceFilesFake(), [], []];
    [settings, maxFileSize, openPreviews] = [{ imagesOptimization: false }, 50, new Set()];
    const optimizeImageBlob = async ({ type }: Blob, quality?: number) => {
      compressions.push([type, quality]);
      return new Blob(['small'], { type: 'image/jpeg' });
    };
    const stampCapture = async (photo: Blob, { issueSequentialId }: FileIntakeOptions) =>
      new Blob([photo, ` of ticket ${issueSequentialId}`], { type: 'image/jpeg' });
    URL.createObjectURL = () => {
      const url = `blob:${openPreviews.size}`;
      openPreviews.add(url);
      return url;
    };
    URL.revokeObjectURL = (url) => openPreviews.delete(url);
    TestBed.configureTestingModule({
      providers: [
        kit.provide(),
        { provide: DeviceFiles, useValue: files },
        { provide: LocalSettingsService, useValue: { settings } },
        { provide: SettingsModel, useValue: { getMaxFileSizeInMB: () => maxFileSize } },
        { provide: ImageCompressService, useValue: { optimizeImageBlob } },
        { provide: PhotoWatermarkService, useValue: { stampCapture } },
        {
          provide: ErrorTrackerService,
          useValue: { sendError: (...report: unknown[]) => reports.push(report) },
        },
      ],
    });
  });

  const intake = () => TestBed.inject(FileInfoService);
  const photo = (name = 'photo.jpg', type = 'image/jpeg') => new File(['a large photo'], name, { type });

  it('are taken as they are unless they are images to be made smaller', async () => {
    const [untouched] = await intake().prepareFiles([photo()]);
    expect(untouched).toMatchObject({ name: 'photo.jpg', size: 13, type: 'image/jpeg', optimizedBlob: null });
    expect(compressions).toEqual([]);

    settings.imagesOptimization = true;
    const picked = [photo('plan.png', 'image/png'), photo('film.gif', 'image/gif')];
    const [plan, film] = await intake().prepareFiles(picked);
    expect([plan.name, plan.type, plan.size]).toEqual(['plan.png', 'image/png', 5]);
    expect([film.size, film.fileInstance]).toEqual([13, picked[1]]);
    expect(compressions).toEqual([['image/png', undefined]]);
  });

  it('from the camera are compressed to the quality that was chosen there', async () => {
    await files.write('file:///cache/photo.jpg', 'a large photo');
    settings.imagesOptimization = true;
    await intake().getFileByURI('file:///cache/photo.jpg', { photoQuality: PhotoQuality.HIGH });
    expect(compressions).toEqual([]);
    settings.imagesOptimization = false;
    await intake().getFileByURI('file:///cache/photo.jpg', { photoQuality: PhotoQuality.MEDIUM });
    expect(compressions).toEqual([['image/jpeg', 0.8]]);

    kit.ios = true;
    const untyped = photo('image', '');
    const captures = await intake().prepareFiles([untyped], { isCameraCapture: true });
    expect([captures[0].type, (await intake().prepareFiles([untyped]))[0].type]).toEqual(['image/jpeg', '']);
  });

  it('are stamped only when they are photos from the camera and the agent wants it', async () => {
    const shot = { isCameraCapture: true, issueSequentialId: 5 };
    const sizes = async (options: FileIntakeOptions) =>
      (await intake().prepareFiles([photo(), photo('film.mp4', 'video/mp4')], options)).map(
        ({ size }) => size,
      );

    expect(await sizes(shot)).toEqual([13, 13]);
    settings.photoWatermark = true;
    expect(await sizes(shot)).toEqual([25, 13]);
    expect(await sizes({})).toEqual([13, 13]);
  });

  it('are too big only above the limit, as they are after the compression', async () => {
    maxFileSize = 13 / 1024 / 1024;
    expect((await intake().prepareFiles([photo()]))[0].isTooBig).toBe(false);
    maxFileSize = 12 / 1024 / 1024;
    expect((await intake().prepareFiles([photo()]))[0].isTooBig).toBe(true);
    settings.imagesOptimization = true;
    expect((await intake().prepareFiles([photo()]))[0].isTooBig).toBe(false);
  });

  it('are taken all or none, and leave no previews behind', async () => {
    const gone = { uri: 'file:///cache/gone.jpg', name: 'gone.jpg', type: 'image/jpeg' };
    const picked = [photo(), gone, photo()];
    expect(await intake().prepareFiles(picked)).toEqual([]);
    expect([openPreviews.size, reports]).toEqual([0, [[expect.any(Error), { files: picked }]]]);
  });

  it('from Android keep the name and type that its chooser tells', async () => {
    await files.write('file:///cache/41', 'layers');
    const drawing = { uri: 'file:///cache/41', name: 'Plan.dwg', type: 'image/vnd.dwg' };
    const [prepared] = await intake().prepareFiles([drawing]);
    expect(prepared).toMatchObject({ name: 'Plan.dwg', type: 'image/vnd.dwg', localURL: drawing.uri });
  });

  it.each([
    { ios: true, directory: 'file:///documents/' },
    { ios: false, directory: 'file:///data/attachments/' },
  ])('that the app must keep lie in $directory, whatever their names', async ({ ios, directory }) => {
    kit.ios = ios;
    const manager = TestBed.inject(FilesManagerService);
    await manager.initialize();
    expect(manager.filesDirectoryUri).toBe(directory);

    await manager.save('1_Фото #1.jpg', photo());
    expect(await manager.checkFileExists(directory, '1_Фото #1.jpg')).toBe(true);
    expect(await manager.checkFileExists(directory, 'other.jpg')).toBe(false);
    const [uri] = await files.list(directory);
    const restored = await intake().getFileByURI(uri);
    expect(restored).toMatchObject({ name: '1_Фото #1.jpg', type: 'image/jpeg', size: 13, localURL: uri });
  });
});
