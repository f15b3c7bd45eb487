import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { TextPicturesService } from '@app/services/offline-cache/text-pictures.service';
import { AttachmentLinkPreloadService } from './attachment-link-preload.service';

it('shows pictures as their addresses come, and puts the stored paths back for the server', async () => {
  const answers = new Map<string, (address?: string) => void>();
  const pictures = {
    isAttachment: (path: string) => path.startsWith('/issues/'),
    findAttachment: (path: string) => new Promise((resolve) => answers.set(path, resolve)),
  };
  TestBed.configureTestingModule({
    providers: [
      AttachmentLinkPreloadService,
      { provide: NetworkService, useValue: { hasConnection: () => true } },
      { provide: TextPicturesService, useValue: pictures },
    ],
  });
  const service = TestBed.inject(AttachmentLinkPreloadService);
  const addresses = () => Array.from(service.content.matchAll(/ src="([^"]*)"/g), ([, address]) => address);

  const [first, second, other] = [
    '/issues/5/attachments/1?size=big',
    '/issues/5/attachments/2',
    'https://a.test/3',
  ];
  const text = `<p>Old</p><img src="${first}"><img src="${second}"><img src="${other}">`;
  service.replaceImagesSrc(text);
  const [loading] = addresses();
  expect(addresses()).toEqual([loading, loading, other]);

  answers.get(second)!('https://files.test/2.png');
  await vi.waitFor(() => expect(addresses()).toEqual([loading, 'https://files.test/2.png', other]));
  const edited = service.content.replace('Old', 'New');
  expect(service.getOriginalContent(edited)).toBe(text.replace('Old', 'New'));

  answers.get(first)!();
  await service.allAnswered;
  expect(addresses()[0]).toBe(first);

  const untouched = '<font>Pump</font><br />';
  await service.editable(untouched);
  expect(service.getOriginalContent('Pump<br />')).toBe(untouched);
});
