import { type ComponentFixture, TestBed } from '@angular/core/testing';
import type { AlertOptions, ModalOptions } from '@ionic/angular';
import { AlertController } from '@ionic/angular/alert-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { KitServicesFake } from '../testing/kit-services.fake';
import { AsyncUploadQueue } from './async-upload-queue';
import { LibAsyncUploadGalleryComponent } from './lib-async-upload-gallery.component';
import { fakeFile, UploadServerFake } from './upload-server.fake';

describe('LibAsyncUploadGalleryComponent', () => {
  let server: UploadServerFake;
  let queue: AsyncUploadQueue;
  let fixture: ComponentFixture<LibAsyncUploadGalleryComponent>;
  let alerts: AlertOptions[];
  let modals: ModalOptions[];

  const overlays = <T>(opened: T[]) => ({
    create: (options: T) => Promise.resolve({ present: () => Promise.resolve(opened.push(options)) }),
  });
  const all = (selector: string): HTMLElement[] =>
    Array.from((fixture.nativeElement as HTMLElement).querySelectorAll(selector));
  const tap = async (selector: string, index = 0) => {
    all(selector)[index].click();
    await fixture.whenStable();
  };

  beforeEach(() => {
    [alerts, modals, server] = [[], [], new UploadServerFake()];
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        server.provide(),
        AsyncUploadQueue,
        { provide: AlertController, useValue: overlays(alerts) },
        { provide: ModalController, useValue: overlays(modals) },
      ],
    });
    queue = TestBed.inject(AsyncUploadQueue);
    showGallery();
  });

  function showGallery(): void {
    fixture = TestBed.createComponent(LibAsyncUploadGalleryComponent);
    fixture.componentRef.setInput('queue', queue);
  }

  it('loads pictures one after another, past a broken one, and again in a new gallery', async () => {
    queue.pushInitialItems([fakeFile('a.jpg', { thumbPreviewUrl: 'blob:small' }), fakeFile('b.jpg')]);
    await fixture.whenStable();
    expect(all('img').map((image) => image.getAttribute('src'))).toEqual(['blob:small']);

    all('img')[0].dispatchEvent(new Event('error'));
    await fixture.whenStable();
    expect(all('.name').map(({ textContent }) => textContent)).toEqual(['a.jpg']);
    expect(all('img').map((image) => image.getAttribute('src'))).toEqual(['blob:b.jpg']);
    all('img')[0].dispatchEvent(new Event('load'));

    showGallery();
    await fixture.whenStable();
    all('img')[1].dispatchEvent(new Event('load'));
    await fixture.whenStable();
    expect(all('img').map(({ className }) => className)).toEqual(['hidden', '']);
  });

  it('tries a failed file again at the first tap, explains at the next and deletes only when asked twice', async () => {
    queue.pushAttachments([fakeFile('<b>.pdf')]);
    await server.refuse(422);
    await fixture.whenStable();
    expect(all('.error')).toHaveLength(1);

    await tap('.tile');
    expect(server.sent).toEqual(['<b>.pdf', '<b>.pdf']);
    await server.refuse(422);
    await fixture.whenStable();
    await tap('.tile');
    expect(server.sent).toHaveLength(2);
    await vi.waitFor(() => expect(alerts).toHaveLength(1));

    const choose = (index: number) => {
      const button = alerts.at(-1)!.buttons![index] as { handler?: (value: unknown) => unknown };
      button.handler?.(undefined);
      return fixture.whenStable();
    };
    await choose(0);
    await vi.waitFor(() => expect(alerts).toHaveLength(2));
    expect(alerts.map(({ header }) => header)).toEqual([
      'pages.history-events.new-comment-form.file-loading-unknown-error',
      'pages.new-issue.delete-attachment',
    ]);
    expect(queue.isPresent()).toBe(true);
    await choose(1);
    expect(all('*')).toHaveLength(0);
  });

  it('asks once whether to delete a file whose cross is tapped twice', async () => {
    queue.pushInitialItems([fakeFile('a.pdf')]);
    await fixture.whenStable();
    all('.remove')[0].click();
    await tap('.remove');
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    await tap('.remove');
    await vi.waitFor(() => expect(alerts).toHaveLength(2));
  });

  it('opens every picture of the queue at the tapped one, unless its file is too big', async () => {
    queue.pushInitialItems([fakeFile('a.jpg'), fakeFile('b.pdf'), fakeFile('c.jpg')]);
    queue.pushAttachments([fakeFile('d.jpg', { isTooBig: true })]);
    await fixture.whenStable();

    await tap('.tile', 3);
    await tap('.tile', 1);
    // An impatient finger taps twice.
    all('.tile')[2].click();
    await tap('.tile', 2);

    await vi.waitFor(() => expect(modals).toHaveLength(1));
    expect(modals[0].componentProps).toEqual({
      photoUrls: ['blob:a.jpg', 'blob:c.jpg', 'blob:d.jpg'],
      initialIndex: 1,
    });
  });
});
