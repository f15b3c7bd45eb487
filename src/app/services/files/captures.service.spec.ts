import { TestBed } from '@angular/core/testing';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { CapturesService } from './captures.service';

it('takes away at the next start what no form has sent, and nothing else', async () => {
  const files = new DeviceFilesFake();
  const start = () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [{ provide: DeviceFiles, useValue: files }],
    });
    return TestBed.inject(CapturesService);
  };
  const [photo, film, copy] = ['photo_1.jpg', 'video_1.mp4', '1_photo_1.jpg'].map(
    (name) => `file:///${name}`,
  );
  for (const uri of [photo, film, copy]) await files.write(uri, uri);
  const captures = start();
  [photo, film].forEach((uri) => captures.add(uri));
  await captures.discard(copy);
  await captures.discard(photo);
  expect([...files.files.keys()]).toEqual([film, copy]);

  await start().discardAll();
  expect([...files.files.keys()]).toEqual([copy]);
});
