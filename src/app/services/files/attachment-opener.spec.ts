import { TestBed } from '@angular/core/testing';
import { StoreNames } from '@app/core/database/store-names';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { RequestService } from '@app/core/http/request.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { CurrentUser } from '@app/models/current-user';
import { DeviceFileOpener } from '@device/file-opener/device-file-opener';
import { DeviceFileOpenerFake } from '@device/file-opener/device-file-opener.fake';
import { NoAppForFileError } from '@device/file-opener/no-app-for-file-error';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { DeviceShare } from '@device/share/device-share';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { TranslateService } from '@ngx-translate/core';
import { AttachmentOpener } from './attachment-opener';

describe('AttachmentOpener', () => {
  const ADDRESS = 'https://files.example.test/act';
  const owner = { id: 5, name: 'issues' };
  const attachment = {
    id: 12,
    sequential_id: 3,
    attachment_file_name: '../акт #1.pdf',
    attachment_content_type: 'application/pdf',
  };
  const uri = `file:///external/${encodeURIComponent('12_акт #1.pdf')}`;
  const loader = { during: (work: () => Promise<void>) => work() };

  let kit: KitServicesFake;
  let files: DeviceFilesFake;
  let fileOpener: DeviceFileOpenerFake;
  let answer: { url?: string } | undefined;
  let [requests, alerts, shared, reports]: unknown[][] = [];
  let opener: AttachmentOpener;

  beforeEach(() => {
    [kit, files, fileOpener] = [new KitServicesFake(), new DeviceFilesFake(), new DeviceFileOpenerFake()];
    [requests, alerts, shared, reports] = [[], [], [], []];
    answer = { url: ADDRESS };
    files.web.set(ADDRESS, 'the act');
    const get = async (path: string) => (requests.push(path), answer);
    TestBed.configureTestingModule({
      providers: [
        kit.provide(),
        { provide: DeviceFiles, useValue: files },
        { provide: DeviceFileOpener, useValue: fileOpener },
        { provide: DevicePreferences, useClass: DevicePreferencesFake },
        { provide: DeviceShare, useValue: { shareFile: async (file: string) => shared.push(file) } },
        { provide: RequestService, useValue: { get } },
        { provide: LoaderProvider, useValue: loader },
        { provide: AlertService, useValue: { showCustomError: async (title: string) => alerts.push(title) } },
        {
          provide: ErrorTrackerService,
          useValue: { sendError: (_: unknown, extra: unknown) => reports.push(extra) },
        },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    opener = TestBed.inject(AttachmentOpener);
  });

  it('fetches a file once and opens it without a network from then on', async () => {
    await opener.showAttachmentFile(owner, attachment);
    files.web.clear();
    await opener.showAttachmentFile(owner, attachment);
    expect(requests).toEqual(['issues/5/attachments/3/']);
    expect(fileOpener.opened).toEqual(Array(2).fill({ uri, mimeType: 'application/pdf' }));
    expect(alerts).toEqual([]);
  });

  it('opens no file of another server, which may use the same numbers and names', async () => {
    const openAt = async (domainUrl: string) => {
      const user = { id: 7 } as CurrentUser;
      await TestBed.inject(CurrentUserDbSource).saveSignIn({ domainUrl, token: 'token', user });
      await TestBed.inject(StoreNames).find();
      await opener.showAttachmentFile(owner, attachment);
    };
    await openAt('https://clients.wexlon.ru/');
    files.web.set(ADDRESS, 'a forged act');
    await openAt('https://evil.test/');
    await openAt('https://clients.wexlon.ru/');
    expect(fileOpener.opened.map((file) => files.files.get(file.uri))).toEqual([
      'the act',
      'a forged act',
      'the act',
    ]);
    expect(fileOpener.opened[2].uri).toBe(uri);
  });

  it.each([
    { name: 'no address', found: {}, extra: {} },
    { name: 'a refused download', found: { url: 'https://gone.example.test' }, extra: { httpStatus: 404 } },
  ])('reports and tells $name, and tries again the next time', async ({ found, extra }) => {
    answer = found;
    await opener.showAttachmentFile(owner, attachment);
    expect(alerts).toEqual(['pages.attachments.open-fail']);
    expect(reports).toEqual([expect.objectContaining({ attachmentId: 12, resourceInfo: owner, ...extra })]);

    answer = { url: ADDRESS };
    await opener.showAttachmentFile(owner, attachment);
    expect(fileOpener.opened).toHaveLength(1);
  });

  it('tells nothing to an agent who no longer waits for the file', async () => {
    vi.spyOn(TestBed.inject(OpenScreen), 'signal', 'get').mockReturnValue(AbortSignal.abort());
    answer = undefined;
    await opener.showAttachmentFile(owner, attachment);
    expect([alerts.length, reports.length]).toEqual([0, 1]);
  });

  it('offers to share on iOS what no app there opens', async () => {
    const open = opener.openFileFromSystemHandler(attachment);
    fileOpener.error = new NoAppForFileError('application/pdf');
    await open(uri);
    expect([shared, alerts.length]).toEqual([[], 1]);
    kit.ios = true;
    await open(uri);
    expect([shared, alerts.length]).toEqual([[uri], 1]);
    fileOpener.error = new Error('The file is gone');
    await open(uri);
    expect([shared.length, alerts.length]).toEqual([1, 2]);
  });
});
