import { TestBed } from '@angular/core/testing';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { SqlService } from '@app/core/database/sql.service';
import { Issue } from '@app/data/entities/issue.entity';
import { issueFake } from '@app/models/issue.fake';
import type { SqliteConnection, SqliteValue } from '@device/sqlite/device-sqlite';
import { DeviceSqliteFake } from '@device/sqlite/device-sqlite.fake';
import { sideBySide } from '../../../../tools/bench/side-by-side';
import { IssuesDbSource } from './issues.db-source';

const PAGE = 20;
const ROWS_PER_STATEMENT = 50;

const person = (id: number) => ({ id, name: `Anna Smith ${id}`, avatar_url: `https://files.test/${id}.png` });
const fullIssue = (number: number) =>
  issueFake(number, {
    description: 'Check the pressure and replace the gasket. '.repeat(12),
    parameters: Array.from({ length: 10 }, (_, index) => ({
      code: `parameter_${index}`,
      name: `Parameter ${index}`,
      field_type: 'ftstring',
      required: false,
      editable: true,
      value: 'A value of usual length',
    })),
    observers: [person(1), person(2), person(3)],
    coexecutors: [{ id: 1, user: person(4) }],
    address: 'Main street 1',
    address_coordinates: [55.75, 37.61],
    author: person(5),
    assignee: person(6),
    company: { id: 3, sequential_id: 30, name: 'Acme' },
    maintenance_entity: { id: 4, sequential_id: 40, name: 'Boiler house' },
    equipments: [{ id: 8, sequential_id: 80, display_name: 'Pump' }],
    check_list_progress: { totalCount: 5, checkedCount: 2, failedCount: 0 },
  });

describe('stored tickets', () => {
  const issues = Array.from({ length: 5000 }, (_, index) => fullIssue(index + 1));
  const thousand = issues.slice(0, 1000);
  let source: IssuesDbSource;
  let plain: SqliteConnection;
  let columns: (keyof Issue)[];
  let jsonColumns: string[];

  beforeAll(async () => {
    const device = new DeviceSqliteFake();
    TestBed.configureTestingModule({ providers: databaseInMemory(device) });
    const sql = TestBed.inject(SqlService);
    await sql.openDbConnection(1);
    source = TestBed.inject(IssuesDbSource);
    plain = await device.createConnection('wexlon_1');
    const metadata = sql.db.getMetadata(Issue);
    columns = metadata.columns.map(({ propertyName }) => propertyName as keyof Issue);
    jsonColumns = metadata.columns
      .filter(({ type }) => type === 'simple-json')
      .map(({ propertyName }) => propertyName);
  });

  const plainValue = (value: unknown): SqliteValue => {
    if (value == null) return null;
    if (typeof value === 'object') return JSON.stringify(value);
    return typeof value === 'boolean' ? Number(value) : (value as SqliteValue);
  };

  async function savePlainly() {
    const row = `(${columns.map(() => '?').join()})`;
    await plain.execute('BEGIN');
    await plain.run(`DELETE FROM issues WHERE sequential_id <= ${thousand.length}`);
    for (let start = 0; start < thousand.length; start += ROWS_PER_STATEMENT) {
      const rows = thousand.slice(start, start + ROWS_PER_STATEMENT);
      await plain.run(
        `INSERT INTO issues (${columns.map((name) => `"${name}"`).join()}) VALUES ${rows.map(() => row).join()}`,
        rows.flatMap((issue) => columns.map((name) => plainValue((issue as Partial<Issue>)[name]))),
      );
    }
    await plain.execute('COMMIT');
  }

  async function readPlainly() {
    const { values = [] } = await plain.query(
      `SELECT * FROM issues ORDER BY created_at DESC LIMIT ${PAGE} OFFSET 100`,
    );
    await plain.query('SELECT count(*) FROM issues');
    return values.map((row) => ({
      ...row,
      ...Object.fromEntries(jsonColumns.map((name) => [name, JSON.parse(String(row[name])) as unknown])),
    }));
  }

  sideBySide('save 1,000 full tickets', { ours: () => source.saveIssues(thousand, true), bare: savePlainly });

  describe('out of 5,000', () => {
    beforeAll(() => source.saveIssues(issues, true));

    sideBySide('read a page of 20 tickets out of 5,000', {
      ours: () => source.getIssuesWithCount({ order: { created_at: 'DESC' }, skip: 100, take: PAGE }),
      bare: readPlainly,
    });
  });
});
