import { TestBed } from '@angular/core/testing';
import { SqlService } from '@app/core/database/sql.service';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { comment, parameterEdit, timeEntry } from '@app/models/offline-actions/async-actions.fake';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionsDbSource } from './async-actions.db-source';
import { sideBySide } from '../../../../../tools/bench/side-by-side';

const ACTIONS = 500;
const DETAILS = ['comment_create_actions', 'time_entry_create_actions', 'issue_parameter_edit_actions'];
const JSON_COLUMNS = ['files', 'author', 'customParameters', 'value', 'oldValue'];

const photo = {
  ...{ name: 'photo.jpg', type: 'image/jpeg', size: 300_000, isTooBig: false, previewUrl: '' },
  ...{ optimizedBlob: new Blob(['photo']), fileInstance: null },
};

describe('a start with waiting actions', () => {
  let source: AsyncActionsDbSource;
  let sql: SqlService;

  beforeAll(async () => {
    const phone = new ServerAndCopiesFake();
    phone.providers.push(KIT_BINDINGS);
    await phone.start();
    await TestBed.inject(FilesManagerService).initialize();
    [source, sql] = [TestBed.inject(AsyncActionsDbSource), TestBed.inject(SqlService)];
    const actionFiles = TestBed.inject(ActionFilesService);

    for (let number = 1; number <= ACTIONS; number++) {
      const ticket = { number, status: 'opened', points: [] };
      const text = 'Replaced the gasket, the pressure holds. '.repeat(5);
      const builds = [
        async () => comment(ticket, text, await actionFiles.copyFiles([photo])),
        () => timeEntry(ticket, text),
        () => parameterEdit(ticket, text),
      ];
      await source.save(await builds[number % builds.length]());
    }
  });

  async function readPlainly(): Promise<unknown[]> {
    const joins = DETAILS.map((table) => `LEFT JOIN ${table} ON ${table}.asyncActionId = async_actions.id`);
    const rows = await sql.db.query<Record<string, string | null>[]>(
      `SELECT * FROM async_actions ${joins.join(' ')} ORDER BY createdAt DESC`,
    );
    return rows.map((row) => ({
      ...row,
      ...Object.fromEntries(JSON_COLUMNS.map((name) => [name, JSON.parse(row[name] ?? 'null') as unknown])),
    }));
  }

  sideBySide(`take up ${ACTIONS} waiting actions, a third with a photo`, {
    ours: () => source.getAll(),
    bare: readPlainly,
  });
});
