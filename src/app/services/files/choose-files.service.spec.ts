import { TestBed } from '@angular/core/testing';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceFileChooser } from '@device/file-chooser/device-file-chooser';
import { DeviceFileChooserInput } from '@device/file-chooser/device-file-chooser.input';
import { DeviceForegroundService } from '@device/foreground-service/device-foreground-service';
import { TranslateService } from '@ngx-translate/core';
import { ChooseFilesService } from './choose-files.service';

interface Message {
  message: string;
}

describe('ChooseFilesService', () => {
  let isKeptAlive: boolean;
  let told: string[];

  const chooseWith = (choose: DeviceFileChooser['choose']) => {
    told = [];
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DeviceFileChooser, useValue: { choose } },
        {
          provide: DeviceForegroundService,
          useValue: { start: async () => (isKeptAlive = true), stop: async () => (isKeptAlive = false) },
        },
        {
          provide: ToastsService,
          useValue: { showErrorToast: ({ message }: Message) => told.push(message) },
        },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    return TestBed.inject(ChooseFilesService).chooseFile();
  };

  it('keeps the app alive for as long as the agent chooses, whatever comes of it', async () => {
    const uris = [1, 2].map((n) => ({ uri: `content://photos/${n}`, name: `${n}.jpg`, type: 'image/jpeg' }));
    const chosen = await chooseWith(async () => (isKeptAlive ? uris : []));
    expect([chosen, isKeptAlive, told]).toEqual([uris, false, []]);

    const failed = await chooseWith(() => Promise.reject(new Error('setDataSource failed')));
    expect([failed, isKeptAlive, told]).toEqual([[], false, ['modals.add-attachments.unreadable']]);
  });

  it.each([
    { outcome: 'change', picked: ['a.jpg', '', 'b.pdf'], chosen: ['a.jpg', 'b.pdf'] },
    { outcome: 'cancel', picked: [], chosen: [] },
  ])('answers the named files of a file input after its $outcome', async ({ outcome, picked, chosen }) => {
    vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(function (this: HTMLInputElement) {
      Object.defineProperty(this, 'files', { value: picked.map((name) => new File([], name)) });
      this.dispatchEvent(new Event(outcome));
    });
    const chooser = new DeviceFileChooserInput();
    const files = await chooseWith(() => chooser.choose());
    expect(files.map((file) => (file as File).name)).toEqual(chosen);
    expect(document.querySelector('input')).toBeNull();
  });
});
