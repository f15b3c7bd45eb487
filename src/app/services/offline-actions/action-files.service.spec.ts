import { TestBed } from '@angular/core/testing';
import { SqlService } from '@app/core/database/sql.service';
import { FileDataReader } from '@app/core/http/file-data.reader';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { comment, statusChange } from '@app/models/offline-actions/async-actions.fake';
import { filesOf } from '@app/models/offline-actions/queued-action-file';
import { CapturesService } from '@app/services/files/captures.service';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { FilesStorageService } from '@app/services/files/files-storage.service';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { ActionFilesService } from './action-files.service';
import { AsyncActionsQueue } from './async-actions.queue';
import { AsyncActionsDbSource } from './store/async-actions.db-source';

describe('Files of queued actions', () => {
  const ticket = { number: 7, status: 'opened', points: [] };
  let phone: ServerAndCopiesFake;
  let files: DeviceFilesFake;

  const start = async () => {
    await phone.start();
    await TestBed.inject(FilesManagerService).initialize();
  };
  const service = () => TestBed.inject(ActionFilesService);
  const queue = () => TestBed.inject(AsyncActionsQueue);

  beforeEach(async () => {
    localStorage.clear();
    [phone, files] = [new ServerAndCopiesFake(), new DeviceFilesFake()];
    phone.providers.push(KIT_BINDINGS, { provide: DeviceFiles, useValue: files });
    await start();
  });

  const photo = (content: string, fields: Partial<FileInfo> = {}): FileInfo => ({
    ...{ name: 'фото 1.jpg', type: 'image/jpeg', size: 1, isTooBig: false, previewUrl: '' },
    ...{ optimizedBlob: new Blob([content]), fileInstance: null },
    ...fields,
  });
  /** What lies on the phone for actions, oldest first. */
  const stored = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    const copies = [...files.files].filter(([uri]) => uri.includes('/attachments/'));
    return Promise.all(copies.map(([, content]) => new Blob([content]).text()));
  };

  it('stay apart, whatever they are called, and go to the server under their own names', async () => {
    const [first, second] = await Promise.all([
      service().copyFiles([photo('a'), photo('b')]),
      service().copyFiles([photo('c')]),
    ]);
    const [comment1, comment2] = [comment(ticket, '', first), comment(ticket, '', second)];
    [comment1, comment2].forEach((action) => queue().add(action));
    expect(queue().filesUris().sort()).toEqual([...files.files.keys()].sort());

    await queue().remove(comment2);
    expect(await stored()).toEqual(['a', 'b']);

    await start();
    const [loaded] = await TestBed.inject(AsyncActionsDbSource).getAll();
    const sent = filesOf(loaded).map(async ({ file }) => [
      file!.name,
      await (await TestBed.inject(FileDataReader).read(file!)).text(),
    ]);
    expect(await Promise.all(sent)).toEqual([
      ['фото 1.jpg', 'a'],
      ['фото 1.jpg', 'b'],
    ]);
  });

  it('are read from their copies, and take the place of the captures', async () => {
    const [capture, picked] = ['file:///data/attachments/photo_1.jpg', 'file:///external/own.jpg'];
    await Promise.all([capture, picked].map((uri) => files.write(uri, uri)));
    TestBed.inject(CapturesService).add(capture);
    const taken = [capture, picked].map(async (uri) =>
      photo('', { localURL: uri, optimizedBlob: null, fileInstance: await files.file(uri) }),
    );
    const copies = await service().copyFiles(await Promise.all(taken));

    expect(await stored()).toEqual([capture, picked]);
    expect([await files.exists(capture), await files.exists(picked)]).toEqual([false, true]);
    await files.delete(picked);
    const sent = copies.map(async ({ file }) => (await TestBed.inject(FileDataReader).read(file!)).text());
    expect(await Promise.all(sent)).toEqual([capture, picked]);
  });

  it('stay with the action that takes the place of theirs, as far as it needs them', async () => {
    const change = statusChange(ticket, '', await service().copyFiles([photo('a'), photo('b')]));
    queue().add(change);
    const [, kept] = change.attachments;
    const corrected = statusChange(ticket, '', [kept, ...(await service().copyFiles([photo('c')]))]);
    queue().replace(corrected, change.id);
    await queue().remove(change);
    expect(await stored()).toEqual(['b', 'c']);
    expect(await TestBed.inject(AsyncActionsDbSource).getAll()).toMatchObject([{ id: corrected.id }]);
  });

  it('outlast what the next agent on the phone clears, for their own agent’s next sign-in', async () => {
    queue().add(comment(ticket, '', await service().copyFiles([photo('sent')])));
    queue().add(comment(ticket, '', await service().copyFiles([photo('waiting')])));
    await queue().remove(queue().actionsList[1].value);
    const changeAgent = async (userId: number) => {
      await queue().logout(true);
      await start();
      await TestBed.inject(SqlService).openDbConnection(userId);
      await queue().initialize();
    };

    await changeAgent(2);
    await files.write('file:///data/attachments/opened.pdf', '12345');
    expect(await TestBed.inject(FilesStorageService).calculate()).toBe(5);
    await TestBed.inject(FilesStorageService).clear();
    expect(await stored()).toEqual(['waiting']);

    await changeAgent(1);
    expect(queue().actionsList.map(({ value }) => value.errorCode)).toEqual(['user_force_logged_out']);
    await queue().remove(queue().actionsList[0].value);
    expect(await stored()).toEqual([]);
    expect(await service().waitingFilesUris()).toEqual([]);
  });

  it('go at the next start when the app ended before it had stored their action', async () => {
    await service().holdActionFiles(comment(ticket, '', await service().copyFiles([photo('a')])));
    queue().add(comment(ticket, '', await service().copyFiles([photo('b')])));
    await start();
    await TestBed.inject(SqlService).openDbConnection(1);
    await queue().initialize();
    await vi.waitFor(async () => expect(await stored()).toEqual(['b']));
  });

  it('leave nothing behind when they can not all be copied, or their agent signs out', async () => {
    const arrayBuffer = () => Promise.reject(new Error('gone'));
    const fileInstance = { name: 'gone.jpg', size: 1, type: 'image/jpeg', arrayBuffer };
    const unreadable = photo('', { optimizedBlob: null, fileInstance });
    await expect(service().copyFiles([photo('a'), unreadable])).rejects.toThrow();

    const copying = service().copyFiles([photo('a'), photo('b')]);
    TestBed.inject(SignedInSession).renew();
    await expect(copying).rejects.toThrow('signed out');
    expect(await stored()).toEqual([]);
  });
});
