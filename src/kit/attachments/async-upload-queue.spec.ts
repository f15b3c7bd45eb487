import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { AsyncUploadQueue } from './async-upload-queue';
import type { AttachmentUpload } from './attachment-upload';
import { fakeFile, UploadServerFake } from './upload-server.fake';
import { PreviewState, UploadState } from './upload-state';

describe('AsyncUploadQueue', () => {
  let server: UploadServerFake;
  let app: KitServicesFake;
  let queue: AsyncUploadQueue;

  beforeEach(() => {
    server = new UploadServerFake();
    app = new KitServicesFake();
    TestBed.configureTestingModule({ providers: [app.provide(), server.provide(), AsyncUploadQueue] });
    queue = TestBed.inject(AsyncUploadQueue);
  });

  const states = () => queue.items.map(({ state }) => UploadState[state]).join(' ');
  const names = () => queue.items.map(({ attachment }) => attachment.fileInfo.name).join(' ');

  it('uploads one file at a time and goes on after every kind of failure', async () => {
    queue.pushAttachments(['a', 'b', 'c', 'd', 'e'].map((name) => fakeFile(name)));
    expect(server.waiting).toEqual(['a']);

    server.progress(1, 8);
    expect(queue.items[0].progress).toBe(13);
    await server.accept();
    expect(server.waiting).toEqual(['b']);
    await server.refuse(422);
    await server.refuse(0);
    await server.breakDown();
    await server.accept();

    expect(states()).toBe('Done ServerError NetworkError ServerError Done');
    expect(queue.items.map(({ id }) => id)).toEqual([101, undefined, undefined, undefined, 102]);
    expect([queue.isPresent(), queue.isAllFilesLoaded(), queue.isLoadingPresent()]).toEqual([
      true,
      false,
      false,
    ]);
  });

  it('tells a subscriber within the push what was refused at once', () => {
    const seen: string[] = [];
    queue.update.subscribe(() => seen.push(states()));

    queue.pushAttachments([fakeFile('film', { isTooBig: true }), fakeFile('a')]);
    app.online = false;
    queue.pushAttachments([fakeFile('b')]);
    queue.pushAttachments([{} as AttachmentUpload]);
    queue.pushAttachments(undefined);

    const offline = 'ServerError NetworkError NetworkError';
    expect(seen).toEqual(['ServerError Loading', offline, offline, offline]);
    expect(server.sent).toEqual(['a']);
  });

  it('counts an upload that gets through although the device seemed offline', async () => {
    queue.pushAttachments([fakeFile('a')]);
    app.online = false;
    queue.pushAttachments([fakeFile('b')]);
    await server.accept();

    expect(states()).toBe('Done NetworkError');
  });

  it('tries a failed file again only while online, and never sends it twice at once', () => {
    queue.pushAttachments([fakeFile('a')]);
    app.online = false;
    queue.pushAttachments([fakeFile('b')]);
    queue.reloadFile(queue.items[0]);
    expect(states()).toBe('NetworkError NetworkError');

    app.online = true;
    queue.reloadFile(queue.items[0]);
    queue.reloadFile(queue.items[1]);

    expect(states()).toBe('Loading New');
    expect(server.sent).toEqual(['a', 'a']);
    expect(server.waiting).toEqual(['a']);
  });

  it('cancels what is deleted or reset and ignores its late answer', async () => {
    queue.unshiftAttachments(['a', 'b', 'c'].map((name) => fakeFile(name)));
    expect(names()).toBe('c b a');

    const [running] = queue.items;
    queue.deleteItemFromQueue(running);
    expect(server.waiting).toEqual(['b']);

    queue.reset();
    expect([queue.isPresent(), queue.isAllFilesLoaded()]).toEqual([false, true]);
    queue.pushAttachments([fakeFile('d')]);
    await server.refuse(0);
    await server.refuse(0);

    expect(states()).toBe('Loading');
    expect(server.waiting).toEqual(['d']);
  });

  it('takes files that are on the server already without sending them', () => {
    queue.pushAttachments([fakeFile('a')]);
    queue.setInitialItems([fakeFile('b', { id: 7 }), fakeFile('c')]);

    expect(server.sent).toEqual(['a']);
    expect(queue.items.map(({ id, progress }) => [id, progress])).toEqual([
      [7, 100],
      [undefined, 100],
    ]);
    expect(queue.isAllFilesLoaded()).toBe(true);
  });

  it('gives images their turn one after another', () => {
    const previews = () => queue.items.map(({ previewState }) => PreviewState[previewState]).join(' ');
    queue.pushInitialItems([fakeFile('a.pdf'), fakeFile('b.jpg'), fakeFile('c.jpg')]);
    expect(previews()).toBe('Done Loading New');

    queue.items[1].setPreviewDone();
    queue.checkPreviewQueue();
    expect(previews()).toBe('Done Done Loading');
  });
});
