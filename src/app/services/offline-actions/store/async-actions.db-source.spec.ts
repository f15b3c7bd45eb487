import { TestBed } from '@angular/core/testing';
import { SqlService } from '@app/core/database/sql.service';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import {
  check,
  comment,
  parameterEdit,
  statusChange,
  timeEntry,
} from '@app/models/offline-actions/async-actions.fake';
import { fakeFile } from '@kit/attachments/upload-server.fake';
import { AsyncActionsDbSource } from './async-actions.db-source';

describe('AsyncActionsDbSource', () => {
  const ticket = { number: 7, status: 'in_progress', points: [] };
  const phone = new ServerAndCopiesFake();
  let source: AsyncActionsDbSource;

  beforeAll(() => phone.providers.push(KIT_BINDINGS));
  beforeEach(async () => {
    await phone.start();
    source = TestBed.inject(AsyncActionsDbSource);
    await source.clear();
  });

  /** An uploaded file has an id. None of them lies on this phone. */
  const file = (fileName: string, id?: number) => ({
    ...{ id, fileName, isPublic: true },
    file: fakeFile(fileName).fileInfo,
  });
  const save = async (...actions: AsyncAction[]) => {
    for (const action of actions) await source.save(action);
  };

  it('gives back every kind of action as it was, newest first, but for what has arrived', async () => {
    const actions = [
      comment(ticket, 'Done', []),
      check(ticket).with({ text: 'Dry', files: null, errorCode: 'state_mismatch', finishedAt: new Date(5) }),
      timeEntry(ticket, 'Travel'),
      parameterEdit(ticket, 'Through the yard').with({ oldValue: { a: [1] }, valueNames: { b: 'c' } }),
      statusChange(ticket, 'Later', []),
    ].map((action, age) => action.with({ createdAt: new Date(1_800_000_000_000 - age) }));
    await save(...actions, comment(ticket, 'Sent', []).with({ state: AsyncActionState.SUCCESS }));
    await save(actions[2]);

    const { isAsync: _, ...stored } = actions[4] as ReturnType<typeof statusChange>;
    const loaded = await source.getAll();
    expect(loaded).toMatchObject(
      [...actions.slice(0, 4), stored].map(({ abortController: __, ...fields }) => fields),
    );
    expect(loaded.map(({ constructor }) => constructor)).toEqual(
      actions.map(({ constructor }) => constructor),
    );
  });

  it('leaves an action to the agent that lost a file which the server does not have', async () => {
    await save(statusChange(ticket, '', [file('there', 5)]), check(ticket).with({ files: [file('lost')] }));
    const loaded = await source.getAll();
    const errors = Object.fromEntries(loaded.map(({ type, state, errorCode }) => [type, [state, errorCode]]));
    expect(errors).toEqual({
      issue_status_change: ['queued', null],
      checklist_item_check: ['error', 'files_removed'],
    });
  });

  it('reads what can be read, and leaves the rest where it is', async () => {
    await save(comment(ticket, 'a', []), timeEntry(ticket, 'b'), comment(ticket, 'c', []), check(ticket));
    const { db } = TestBed.inject(SqlService);
    await db.query(`UPDATE comment_create_actions SET files = 'no JSON' WHERE content = 'a'`);
    await db.query(`UPDATE async_actions SET type = 'of a later version' WHERE type = 'time_entry_create'`);
    await db.query(`DELETE FROM checklist_item_check_actions`);

    phone.errors.length = 0;
    expect(await source.getAll()).toMatchObject([{ content: 'c' }]);
    expect(phone.errors.map(String)).toEqual([
      expect.stringContaining('JSON'),
      expect.stringContaining('no detail'),
    ]);
    expect(await db.query('SELECT id FROM async_actions')).toHaveLength(4);
  });
});
