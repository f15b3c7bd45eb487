import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import type { AttachmentRecord } from '@app/models/attachment';
import { issueFake } from '@app/models/issue.fake';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { DbService } from './db.service';

describe('DbService', () => {
  let files: DeviceFilesFake;
  let app: DeviceAppFake;
  let reports: unknown[];
  const fileOf = (userId: number) => `file:///data/loki__wexlon-mobile.${userId}.v2.json`;

  /** The app after a restart, on the files that the last run left. */
  const start = () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DeviceApp, useValue: app },
        { provide: DeviceFiles, useValue: files },
        { provide: ErrorTrackerService, useValue: { sendError: (error: unknown) => reports.push(error) } },
      ],
    });
    return TestBed.inject(DbService);
  };

  beforeEach(() => {
    app = new DeviceAppFake();
    files = new DeviceFilesFake();
    reports = [];
    localStorage.clear();
  });

  it('keeps each user’s data in a file of their own, across restarts', async () => {
    let db = start();
    await db.initDb(1);
    db.saveAccountSettings({ timezone: 'Europe/Moscow', locale: 'ru' });
    await db.initDb(2);
    expect(db.getAccountSettings()).toBeUndefined();
    db.saveAccountSettings({ locale: 'en' });
    await db.save();

    db = start();
    await db.initDb(1);
    expect(db.getAccountSettings()).toEqual({ timezone: 'Europe/Moscow', locale: 'ru' });
    expect(db.getAccountSetting('locale')?.value).toBe('ru');
    expect([...files.files.keys()]).toEqual([fileOf(1), fileOf(2)]);
  });

  it('reads the file of a start ahead, and nobody gets what has been read so for another or before a change', async () => {
    let db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    await db.save();

    const read = vi.spyOn(files, 'readText');
    for (const [userId, settings] of [
      [1, { locale: 'ru' }],
      [2, undefined],
    ] as const) {
      db = start();
      db.openAhead(1);
      await db.initDb(userId);
      expect(db.getAccountSettings()).toEqual(settings);
    }
    expect(read).toHaveBeenCalledTimes(3);

    db.openAhead(2);
    db.saveAccountSettings({ locale: 'en' });
    await db.initDb(2);
    expect(db.getAccountSettings()).toEqual({ locale: 'en' });
  });

  it('saves what it holds when the app goes to the background, where the phone may end it', async () => {
    const db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    app.active$.next(false);
    await vi.waitFor(() => expect(files.files.has(fileOf(1))).toBe(true));
  });

  it('never shows the last user’s data while the next user’s are being opened, nor when that fails', async () => {
    const db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    vi.spyOn(localStorage.__proto__ as Storage, 'getItem').mockImplementationOnce(() => {
      throw new Error('denied');
    });
    const opening = db.initDb(2);
    expect(db.getAccountSetting('locale')).toBeUndefined();
    await opening;
    expect([db.isLoaded, reports.length]).toEqual([false, 1]);
    expect(db.getAccountSetting('locale')).toBeUndefined();
  });

  it('opens the file of whoever signed in last, however slowly the others are read', async () => {
    const db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    const initiated = vi.fn();
    db.collectionsInitiated.subscribe(initiated);
    let release!: () => void;
    const read = files.readText.bind(files);
    files.readText = async (uri) => {
      if (uri === fileOf(2)) await new Promise<void>((resolve) => (release = resolve));
      return read(uri);
    };
    const openings = [db.initDb(2), db.initDb(1)];
    expect(db.db).toBeUndefined();
    await vi.waitFor(() => release());
    await Promise.all(openings);
    expect(db.getAccountSettings()).toEqual({ locale: 'ru' });
    expect(initiated).toHaveBeenCalledTimes(1);
  });

  it('writes again what a full device did not take', async () => {
    const db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    files.isFull = true;
    await db.save();
    files.isFull = false;
    await db.save();
    expect(await files.readText(fileOf(1))).toContain('locale');

    const write = vi.spyOn(files, 'write');
    await db.save();
    expect(write).not.toHaveBeenCalled();
  });

  it('is on the phone when it says so, also while another write is under way', async () => {
    const db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    void db.save();
    expect(files.files.has(fileOf(1))).toBe(false);
    expect(await db.save()).toBe(true);
    expect(await files.readText(fileOf(1))).toContain('locale');

    files.isFull = true;
    db.saveAccountSettings({ locale: 'en' });
    expect(await db.save()).toBe(false);
  });

  it('comes to rest when saves overlap on a slow phone', async () => {
    const db = start();
    await db.initDb(1);
    const written: (() => void)[] = [];
    const write = files.write.bind(files);
    vi.spyOn(files, 'write').mockImplementation(async (...file) => {
      await new Promise<void>((resolve) => written.push(resolve));
      return write(...file);
    });
    db.saveAccountSettings({ locale: 'ru' });
    const saves = [db.save()];
    for (const writes of [1, 2]) {
      await vi.waitFor(() => expect(written).toHaveLength(writes));
      saves.push(db.save());
      await new Promise((resolve) => setTimeout(resolve));
      written[writes - 1]();
    }
    await vi.waitFor(() => expect(written).toHaveLength(3));
    written[2]();
    expect(await Promise.all(saves)).toEqual([true, true, true]);
    expect(written).toHaveLength(3);
  });

  it('writes nothing when a start brings what is there already', async () => {
    const bring = () => {
      db.saveAccountSettings({ locale: 'ru', timezone: 'Europe/Moscow' });
      db.saveGroups([{ id: 1, name: 'Fitters' }]);
      db.saveIssue(issueFake(7));
      db.saveAttachments(7, 'Issue', [file(1), file(2)]);
      db.saveAttachments(8, 'Issue', []);
    };
    const file = (id: number) =>
      ({ id, owner_sequential_id: 7, owner_type: 'Issue', created_at: '' }) as AttachmentRecord;
    let db = start();
    await db.initDb(1);
    bring();
    await db.save();

    db = start();
    await db.initDb(1);
    bring();
    const write = vi.spyOn(files, 'write');
    await db.save();
    expect(write).not.toHaveBeenCalled();
    db.saveAttachments(7, 'Issue', [file(2)]);
    await db.save();
    expect([write.mock.calls.length, db.getAttachments(7, 'Issue')?.length]).toEqual([1, 1]);
  });

  it('loses only the service aims when an old file holds two of one number', async () => {
    let db = start();
    await db.initDb(1);
    db.saveAccountSettings({ locale: 'ru' });
    const aim = (id: number) => ({ id, sequential_id: id, name: 'Shop' });
    db.maintenanceEntitiesCollection.insert([aim(1), aim(2)]);
    await db.save();
    const text = (await files.readText(fileOf(1)))
      .replace('"uniqueNames":["id","sequential_id"]', '"uniqueNames":["id"]')
      .replace('"sequential_id":2', '"sequential_id":1');
    await files.write(fileOf(1), text);

    db = start();
    await db.initDb(1);
    expect([db.isLoaded, db.getAccountSettings(), reports.length]).toEqual([true, { locale: 'ru' }, 1]);
    db.maintenanceEntitiesCollection.insert([aim(1), aim(2)]);
    expect(db.maintenanceEntitiesCollection.by('sequential_id', 2)?.id).toBe(2);
  });

  it.each(['', '{"filename": "cut o'])('opens empty on a file that holds %j', async (text) => {
    await files.write(fileOf(1), text);
    const db = start();
    const initiated = vi.fn();
    db.collectionsInitiated.subscribe(initiated);
    await db.initDb(1);
    expect([db.isLoaded, db.getGroups(), initiated.mock.calls.length]).toEqual([true, [], 1]);
  });

  it('drops collections of earlier versions, and their companies once on a device', async () => {
    let db = start();
    await db.initDb(1);
    db.db!.addCollection('comments');
    db.companiesCollection.insert({ id: 1, sequentialId: 11, name: 'Acme', active: true });
    await db.save();

    localStorage.clear();
    db = start();
    await db.initDb(1);
    expect([db.db!.getCollection('comments'), db.companiesCollection.count()]).toEqual([null, 0]);

    db.companiesCollection.insert({ id: 2, sequentialId: 12, name: 'Acme', active: true });
    await db.save();
    db = start();
    await db.initDb(1);
    expect(db.companiesCollection.count()).toBe(1);
  });

  it('replaces lists whole and keeps fields that a newer copy of a ticket lacks', async () => {
    const db = start();
    await db.initDb(1);
    const employees = Array.from({ length: 50 }, (_, id) => ({
      id,
      name: `Ann (${id})`,
      group_ids: [id % 2],
    }));
    db.saveEmployees(employees);
    db.saveEmployees(employees);
    expect(db.getEmployeesByGroup([5])).toHaveLength(30);
    expect(db.getEmployeesByGroup(0, 'ANN (4')).toHaveLength(6);
    expect(db.getEmployeesByGroup([0, 1])).toEqual([]);

    const issue = issueFake(7, { title: 'Leak' });
    db.saveIssue(issue);
    db.saveIssue({ sequential_id: 7, description: 'Wet' } as typeof issue);
    expect(db.getIssue(7)).toMatchObject({ title: 'Leak', description: 'Wet' });
    expect(issue).not.toHaveProperty('$loki');
  });

  it('answers the attachments of one owner, newest first, and nothing before they were loaded', async () => {
    const db = start();
    await db.initDb(1);
    const file = (id: number, created_at: string) => ({
      ...{ id, created_at, sequential_id: id, attachment_file_name: `${id}.pdf` },
      ...{ attachment_content_type: 'application/pdf', attachment_file_size: 1 },
      ...{ owner_sequential_id: 7, owner_type: 'Issue' },
    });
    expect(db.getAttachments(7, 'Issue')).toBeUndefined();
    db.saveAttachments(7, 'Issue', [file(1, '2026-01-01'), file(2, '2026-02-01')]);
    db.saveAttachments(7, 'Company', [{ ...file(3, '2026-01-01'), owner_type: 'Company' }]);
    expect(db.getAttachments(7, 'Issue')?.map(({ id }) => id)).toEqual([2, 1]);
    db.saveAttachments(7, 'Issue', []);
    expect([db.getAttachments(7, 'Issue'), db.getAttachments(7, 'Company')?.length]).toEqual([[], 1]);
  });
});
