import { TestBed } from '@angular/core/testing';
import { AppConfig } from '@app/core/configuration/app-config';
import { Environment } from '@app/core/configuration/environment';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceFiles, type DeviceDownloadOptions } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { HttpClientService } from '@kit/http/http-client.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { CacheImagePreviewService } from './cache-image-preview.service';
import { TextPicturesService } from './text-pictures.service';

describe('CacheImagePreviewService', () => {
  const ADDRESS = 'https://clients.example.test/anna.png';

  const askServer = vi.fn();
  let files: DeviceFilesFake;
  let downloads: string[];
  let user: { id: number };
  let isOnline: boolean;
  let service: CacheImagePreviewService;

  beforeEach(async () => {
    [files, downloads, user, isOnline] = [new DeviceFilesFake(), [], { id: 1 }, true];
    files.web.set(ADDRESS, 'image').set(`${ADDRESS}?stamp=1`, 'image');
    const download = files.download.bind(files);
    files.download = (address, uri) => (downloads.push(address), download(address, uri));
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        { provide: DeviceFiles, useValue: files },
        { provide: AppConfig, useValue: { domainUrl: 'https://clients.example.test/' } },
        { provide: Environment, useValue: { isDevelopment: () => false } },
        { provide: NetworkService, useValue: { hasConnection: () => isOnline } },
        { provide: CurrentUserProvider, useValue: { user } },
        { provide: HttpClientService, useValue: { get: askServer } },
      ],
    });
    await TestBed.inject(FilesManagerService).initialize();
    service = TestBed.inject(CacheImagePreviewService);
  });

  it('downloads an image once for all who ask, under whatever address, and shows it offline', async () => {
    const urls = [`${ADDRESS}?stamp=1`, ADDRESS, '/anna.png'];
    const answers = await Promise.all(urls.map((url) => service.resolve(url)));
    // The digest of "1_https://clients.example.test/anna.png".
    const name = 'b971c8cf1939d1b79ff953b957fd4dc3de2420ce084b141e70446428c9424911';
    expect(new Set(answers)).toEqual(new Set([`blob:file:///data/attachments/${name}`]));
    // Whose address was hashed first is the machine's choice.
    expect(downloads).toEqual([
      expect.stringMatching(/^https:\/\/clients\.example\.test\/anna\.png(\?stamp=\d)?$/),
    ]);

    isOnline = false;
    expect(await service.resolve('/anna.png')).toBe(answers[0]);
    expect(await service.cache(ADDRESS)).toBe(true);
    user.id = 2;
    expect(await service.resolve(ADDRESS)).toBeNull();
    expect(downloads).toHaveLength(1);
  });

  it("keeps a ticket's own picture, which a text names by a path that only the server can follow", async () => {
    askServer.mockResolvedValue({ data: { url: ADDRESS } });
    const pictures = TestBed.inject(TextPicturesService);
    expect(await pictures.keep('/issues/7/attachments/3.png')).toBe(false);
    expect(askServer).toHaveBeenCalledWith('issues/7/attachments/3/', {}, expect.anything());
    expect(downloads).toEqual([ADDRESS]);

    isOnline = false;
    expect(await pictures.find('/issues/7/attachments/3.png')).toMatch(/^blob:/);

    // Browsers leave line ends out of an address, and the dots would climb to any other page of the server.
    isOnline = true;
    await pictures.find('/issues/7/attachments/4\n/../../../../logout');
    expect(askServer).toHaveBeenLastCalledWith('issues/7/attachments/4/', {}, expect.anything());
  });

  it('waits neither for a server that drips nor beyond the session, and trusts no stranger with the size', async () => {
    const asked: DeviceDownloadOptions[] = [];
    files.download = (...[, , options]: Parameters<DeviceFiles['download']>) => {
      asked.push(options!);
      return new Promise<void>(() => undefined);
    };
    const preview = service.resolve('https://stranger.test/1.png', 'text');
    await vi.waitFor(() => expect(asked).toHaveLength(1));
    expect(asked[0]).toMatchObject({ asksSizeFirst: true, maxSize: expect.any(Number) as number });
    TestBed.inject(SignedInSession).renew();
    expect(await preview).toBeNull();
  });

  it('answers nothing for an image that can’t be had, and tries again the next time', async () => {
    files.web.clear();
    expect(await service.resolve(ADDRESS)).toBeNull();
    expect(await service.cache(ADDRESS)).toBe(false);
    files.web.set(ADDRESS, 'image');
    expect(await service.resolve(ADDRESS)).not.toBeNull();
    expect(downloads).toHaveLength(3);
  });
});
