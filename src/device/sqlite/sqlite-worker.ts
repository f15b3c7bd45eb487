let startedAhead: Worker | undefined;

/** For a page that knows, before its own code has come up, that it will open a database. */
export function startSqliteAhead(): void {
  startedAhead = create();
  startedAhead.addEventListener('error', () => (startedAhead = undefined));
}

export function startSqlite(): Worker {
  const worker = startedAhead ?? create();
  startedAhead = undefined;
  return worker;
}

const create = (): Worker => new Worker(new URL('./sqlite.worker', import.meta.url), { type: 'module' });
