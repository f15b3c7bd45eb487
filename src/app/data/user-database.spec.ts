import { TestBed } from '@angular/core/testing';
import { AsyncAction, CommentCreateAction } from './entities/async-action.entity';
import { Directory } from './entities/directory.entity';
import { DeviceSqliteFake } from '@device/sqlite/device-sqlite.fake';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { SqlService } from '@app/core/database/sql.service';

const directory = (code: string) => ({ code, name: code, items: [], updatedAt: 1 });

describe('SqlService', () => {
  let device: DeviceSqliteFake;
  let sql: SqlService;

  const start = async (userId: number) => {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: databaseInMemory(device) });
    sql = TestBed.inject(SqlService);
    await sql.initialize();
    await sql.openDbConnection(userId);
  };
  const codes = async () =>
    (await sql.db.getRepository(Directory).find({ order: { code: 'ASC' } })).map(({ code }) => code);

  beforeEach(async () => {
    device = new DeviceSqliteFake();
    await start(1);
  });

  it('keeps a file for each agent, over sign-outs and restarts', async () => {
    await sql.db.getRepository(Directory).insert(directory('first'));
    await sql.closeDbConnection(1);
    await expect(codes()).rejects.toThrow();

    await sql.openDbConnection(2);
    expect(await codes()).toEqual([]);
    await sql.db.getRepository(Directory).insert(directory('second'));

    device = device.restarted();
    await start(1);
    expect(await codes()).toEqual(['first']);
    await Promise.all([sql.openDbConnection(2), sql.openDbConnection(3), sql.openDbConnection(2)]);
    expect(await codes()).toEqual(['second']);
  });

  it('stores all of a transaction or nothing, and shows nobody its middle', async () => {
    const seen: Promise<string[]>[] = [];
    const replace = (before: string, after: string, fails = false) =>
      sql.transaction(async (manager) => {
        await manager.delete(Directory, { code: before });
        seen.push(codes());
        await manager.insert(Directory, directory(after));
        if (fails) throw new Error('refused');
      });
    await sql.db.getRepository(Directory).insert(directory('a'));

    const all = [replace('a', 'b'), replace('b', 'c', true), replace('b', 'd')];
    // An ordinary save brings its own transaction and waits like the others.
    const saved = sql.db.getRepository(Directory).save(directory('e'));
    expect((await Promise.allSettled(all)).map(({ status }) => status)).toEqual([
      'fulfilled',
      'rejected',
      'fulfilled',
    ]);
    await saved;

    expect(await codes()).toEqual(['d', 'e']);
    for (const moment of await Promise.all(seen)) expect([['b'], ['d'], ['d', 'e']]).toContainEqual(moment);
  });

  it('takes the connection from nobody when a slow phone opens it ahead too late', async () => {
    await sql.transaction(async (manager) => {
      await manager.insert(Directory, directory('a'));
      sql.openAhead(1);
      await new Promise((resolve) => setTimeout(resolve, 50));
      await manager.insert(Directory, directory('b'));
    });
    expect(await codes()).toEqual(['a', 'b']);
  });

  it('leaves a database as it was when its update fails, and begins an empty one when asked', async () => {
    await sql.db.query(
      'DELETE FROM "migrations" WHERE "name" LIKE \'AddWarehouses%\' OR "name" LIKE \'AddDirectories%\'',
    );
    await sql.db.query('DROP TABLE "directories"');

    for (const _attempt of [1, 2]) {
      await expect(sql.openDbConnection(1)).rejects.toThrow('table "warehouses" already exists');
    }
    await sql.setDatabaseAside(1);
    await sql.openDbConnection(1);
    expect(await codes()).toEqual([]);
  });

  it('stores a queued action with its detail and removes both together', async () => {
    const actions = sql.db.getRepository(AsyncAction);
    const content = {
      content: 'Done',
      isPublic: true,
      sendToPartner: false,
      files: [{ fileName: 'a' }],
      author: {},
    };
    const action = { id: 'x', type: 'comment_create', state: 'queued', createdAt: 1_782_000_000_000 };
    await actions.save({ ...action, commentCreateAction: content });

    const [stored] = await actions.find({
      relations: { commentCreateAction: true, issueStatusChangeAction: true },
    });
    expect(stored).toMatchObject({ ...action, issueStatusChangeAction: null });
    expect(stored.commentCreateAction).toMatchObject({ ...content, publicForPartner: false });

    await actions.delete({ id: 'x' });
    expect(await sql.db.getRepository(CommentCreateAction).count()).toBe(0);
  });
});
