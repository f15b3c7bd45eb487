import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { IssuesService } from '@app/services/issues/issues.service';
import { AttachmentLinkPreloadService } from './attachment-link-preload.service';

const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('AttachmentLinkPreloadService', () => {
  let isOnline: boolean;
  let answers: Map<string, (answer?: { url: string }) => void>;
  let service: AttachmentLinkPreloadService;

  beforeEach(() => {
    isOnline = true;
    answers = new Map();
    const getAttachment = (ticket: number, owner: string, id: number) =>
      new Promise((resolve) => answers.set(`${owner}/${ticket}/${id}`, resolve));
    TestBed.configureTestingModule({
      providers: [
        AttachmentLinkPreloadService,
        { provide: IssuesService, useValue: { getAttachment } },
        { provide: NetworkService, useValue: { hasConnection: () => isOnline } },
      ],
    });
    service = TestBed.inject(AttachmentLinkPreloadService);
  });

  const addresses = () => Array.from(service.content.matchAll(/ src="([^"]*)"/g), ([, address]) => address);

  it('shows pictures as their addresses come, and puts the stored paths back for the server', async () => {
    const text =
      '<p>Old</p><img src="/issues/5/attachments/1?size=big"><img src="/issues/5/attachments/2">' +
      '<img src="https://acme.test/issues/5/attachments/3">';
    service.replaceImagesSrc(text);
    const [loading] = addresses();
    expect([...answers.keys()]).toEqual(['issues/5/1', 'issues/5/2']);
    expect(addresses()).toEqual([loading, loading, 'https://acme.test/issues/5/attachments/3']);

    answers.get('issues/5/2')!({ url: 'https://files.test/2.png' });
    await settled();
    expect(addresses().slice(0, 2)).toEqual([loading, 'https://files.test/2.png']);
    const edited = service.content.replace('Old', 'New');
    expect(service.getOriginalContent(edited)).toBe(text.replace('Old', 'New'));

    answers.get('issues/5/1')!();
    await service.allAnswered;
    expect(addresses()[0]).toBe('/issues/5/attachments/1?size=big');
  });

  it('stays with the newer text when an address for an earlier one arrives', async () => {
    service.replaceImagesSrc('<img src="/issues/5/attachments/1">');
    service.replaceImagesSrc('<p>Newer</p>');
    answers.get('issues/5/1')!({ url: 'https://files.test/1.png' });
    await settled();
    expect(service.content).toBe('<p>Newer</p>');

    isOnline = false;
    service.replaceImagesSrc('<img src="/issues/5/attachments/1">');
    expect(addresses()).toEqual(['/issues/5/attachments/1']);
  });
});
