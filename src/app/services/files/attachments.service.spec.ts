import { TestBed } from '@angular/core/testing';
import { HttpServerFake } from '@app/core/http/http-server.fake';
import { AlertService } from '@app/core/ui/alert.service';
import { fakeFile } from '@kit/attachments/upload-server.fake';
import { HttpClientService } from '@kit/http/http-client.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { TranslateService } from '@ngx-translate/core';
import axios from 'axios';
import { AttachmentsService } from './attachments.service';

describe('AttachmentsService', () => {
  const server = new HttpServerFake();
  let kit: KitServicesFake;
  let service: AttachmentsService;

  beforeAll(() => server.start());
  afterAll(() => server.stop());

  beforeEach(() => {
    server.reset();
    kit = new KitServicesFake();
    TestBed.configureTestingModule({
      providers: [
        kit.provide(),
        { provide: AlertService, useValue: {} },
        { provide: TranslateService, useValue: {} },
      ],
    });
    // The library's build for Node would send the form in its own way.
    const client = axios.create({ baseURL: server.address, adapter: 'xhr', env: { FormData } });
    TestBed.inject(HttpClientService).initialize(client, {});
    service = TestBed.inject(AttachmentsService);
  });

  /** The parts of the form that came in, by name. */
  const parts = () =>
    Object.fromEntries(
      server.requests[0].body
        .split(/\r\n--\S+|^--\S+/)
        .flatMap((part) => [
          ...part.matchAll(
            /name="([^"]+)"(?:; filename="([^"]+)")?(?:\r\nContent-Type: (\S+))?\r\n\r\n(.*)$/gs,
          ),
        ])
        .map(([, name, ...content]) => [name, content.filter((text) => text !== undefined)]),
    );

  it('sends the processed data under the name and type of the file, with what the record has', async () => {
    server.answer({ status: 201, body: { id: 7 } });
    const optimizedBlob = new Blob(['small'], { type: 'image/jpeg' });
    const { fileInfo } = fakeFile('plan.png', { type: 'image/png', optimizedBlob });
    const answer = await service.uploadAttachment({
      fileInfo,
      is_public: false,
      usagePurpose: 'check_list_photo',
    });

    expect(answer).toMatchObject({ success: true, data: { id: 7 } });
    expect(server.requests[0]).toMatchObject({ method: 'POST', path: '/temp_attachments' });
    expect(parts()).toEqual({
      'temp_attachment[attachment][attachment]': ['plan.png', 'image/png', 'small'],
      'temp_attachment[attachment][is_public]': ['false'],
      'temp_attachment[attachment][usage_purpose]': ['check_list_photo'],
    });
  });

  it('leaves every refusal but a lost sign-in or a lost right to the caller', async () => {
    const file = fakeFile('act.pdf', { fileInstance: new File(['act'], 'act.pdf') });
    for (const status of [401, 402, 403, 422, 500]) {
      server.answer({ status });
      expect(await service.uploadAttachment(file)).toMatchObject({ success: false, status });
    }
    expect(kit.httpFailures).toEqual([401, 402, 403]);
  });

  it('rejects a file that is no longer there', async () => {
    await expect(service.uploadAttachment(fakeFile('act.pdf'))).rejects.toThrow('act.pdf');
    expect(server.requests).toEqual([]);
  });
});
