let startedAhead: Worker | undefined;

/** Starts the worker before the app's own code has loaded. */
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
