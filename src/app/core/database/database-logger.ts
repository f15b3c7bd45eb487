import type { Logger } from 'typeorm';

const LONGEST_QUERY = 500;

export interface DatabaseLoggerOptions {
  logsQueries: boolean;
  report: (message: string) => void;
}

/** Leaves the bound values out: they are the agents' and their clients' data. */
export class DatabaseLogger implements Logger {
  private readonly reported = new Set<string>();

  constructor(private readonly options: DatabaseLoggerOptions) {}

  logQuery(query: string): void {
    if (this.options.logsQueries) console.debug(query.slice(0, LONGEST_QUERY));
  }

  logQueryError(error: string | Error, query: string): void {
    if (this.options.logsQueries) console.debug(String(error), query.slice(0, LONGEST_QUERY));
  }

  log(level: 'log' | 'info' | 'warn', message: unknown): void {
    const text = String(message);
    if (level !== 'warn' || this.reported.has(text)) return;
    this.reported.add(text);
    this.options.report(text);
  }

  logQuerySlow(): void {}
  logSchemaBuild(): void {}
  logMigration(): void {}
}
