import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { CapturesService } from './captures.service';
import { FilesManagerService } from './files-manager.service';
import { FilesStorageService } from './files-storage.service';

/** iOS lists what lies in its documents under another name of the same place. */
class IosFiles extends DeviceFilesFake {
  override directoryUri(): Promise<string> {
    return Promise.resolve('file:///private/var/app/');
  }
}

describe('FilesStorageService', () => {
  let files: DeviceFilesFake;

  const start = (isIos: boolean, filesDirectoryUri: string, queued: string[]) => {
    files = isIos ? new IosFiles() : new DeviceFilesFake();
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceFiles, useValue: files },
        { provide: FilesManagerService, useValue: { filesDirectoryUri } },
        { provide: PlatformDefinitionService, useValue: { isIos: () => isIos } },
        { provide: ActionFilesService, useValue: { waitingFilesUris: () => Promise.resolve([]) } },
        { provide: AsyncActionsQueue, useValue: { filesUris: () => queued } },
        { provide: ErrorTrackerService, useValue: {} },
      ],
    });
    return TestBed.inject(FilesStorageService);
  };

  afterEach(() => localStorage.clear());

  it.each([
    { isIos: false, directory: 'file:///data/attachments/', known: 'file:///data/attachments/' },
    { isIos: true, directory: 'file:///private/var/app/', known: 'file:///var/app/' },
  ])('spares what waits to be sent and what is not the agent’s: $isIos', async (given) => {
    const { isIos, directory, known } = given;
    const service = start(isIos, directory, [`${known}${encodeURIComponent("Счёт (7)' от мая.pdf")}`]);
    // Of a form that is still open, or of a comment that is half written.
    TestBed.inject(CapturesService).add(`${known}capture.jpg`);
    const spared = [
      `${directory}capture.jpg`,
      `${directory}${encodeURIComponent('Счёт')}%20%287%29%27%20${encodeURIComponent('от мая.pdf')}`,
      `${directory}loki__wexlon-mobile.7.v2.json`,
      `${directory}Crash%20Reports/1.txt`,
      `${directory}appdata/1.txt`,
    ];
    for (const uri of [...spared, `${directory}photo.jpg`]) await files.write(uri, '12345');

    expect(await service.calculate()).toBe(isIos ? 10 : 5);
    await service.clear();
    expect([...files.files.keys()]).toEqual(spared);
  });
});
