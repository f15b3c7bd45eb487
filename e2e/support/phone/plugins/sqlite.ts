import { DatabaseFile, type Row } from '../database-file';
import { type Plugin, Refusal, type RunningApp } from '../plugin';

interface Options {
  database: string;
}

/** Connections are made first and opened later. They live as long as the app, also when its page is loaded again. */
export const sqlite = ({ phone }: RunningApp): Plugin => {
  const isIphone = phone.system === 'ios';
  const connections = new Map<string, string>();

  const pathOf = (database: string) => {
    const path = connections.get(database);
    if (path) return path;
    const missing = isIphone
      ? `Connection to ${database} not available`
      : `No available connection for database ${database}`;
    throw new Refusal(missing);
  };
  const opened = (database: string) => {
    const file = phone.openDatabases.get(pathOf(database));
    if (!file) throw new Refusal(`Database ${database} not opened`);
    return file;
  };
  const close = (database: string) => {
    const path = pathOf(database);
    phone.openDatabases.get(path)?.close();
    phone.openDatabases.delete(path);
  };
  const closeAll = () => {
    for (const database of connections.keys()) close(database);
    connections.clear();
  };

  return {
    /** A page that has just been loaded names no connections, and those of the former page are closed. */
    checkConnectionsConsistency: ({ dbNames }: { dbNames: string[] }) => {
      const result = dbNames.length > 0 && dbNames.every((name) => connections.has(name));
      if (!result) closeAll();
      return { result };
    },
    createConnection: ({ database }: Options) => {
      if (connections.has(database))
        throw new Refusal(`CreateConnection: Connection ${database} already exists`);
      connections.set(database, `${phone.folder.databases}/${database}SQLite.db`);
    },
    closeConnection: ({ database }: Options) => {
      if (isIphone && !connections.has(database)) return;
      close(database);
      connections.delete(database);
    },
    open: async ({ database }: Options) => {
      const path = pathOf(database);
      phone.openDatabases.get(path)?.close();
      phone.openDatabases.set(path, await DatabaseFile.open(path));
    },
    close: ({ database }: Options) => close(database),
    getUrl: ({ database }: Options) => ({ url: `file://${pathOf(database)}` }),

    execute: ({
      database,
      statements,
      transaction,
    }: Options & { statements: string; transaction: boolean }) => {
      const file = opened(database);
      const sql = isIphone ? asIphoneReads(statements) : statements;
      const changes = answerOf('Execute', () => file.execute(transaction ? `BEGIN; ${sql}; COMMIT` : sql));
      return { changes: { changes } };
    },
    run: ({ database, statement, values }: Options & { statement: string; values: [] }) => {
      const file = opened(database);
      return { changes: { ...answerOf('Run', () => file.run(statement, values)), values: [] } };
    },
    query: ({ database, statement, values }: Options & { statement: string; values: [] }) => {
      const file = opened(database);
      const rows = answerOf('Query', () => file.query(statement, values));
      return { values: isIphone ? withColumns(rows) : rows };
    },
  };
};

function answerOf<T>(method: string, work: () => T): T {
  try {
    return work();
  } catch (error) {
    throw new Refusal(`${method}: ${(error as Error).message}`);
  }
}

/** Of several statements with a deletion among them, the plugin forgets what follows the last semicolon. */
function asIphoneReads(statements: string): string {
  return /delete from/i.test(statements) ? statements.split(';').slice(0, -1).join(';') : statements;
}

/** An iPhone mixes up the columns, and names their order in a row of its own. */
function withColumns(rows: Row[]): object[] {
  return rows.length ? [{ ios_columns: Object.keys(rows[0]) }, ...rows] : [];
}
