import type { SqliteValue } from './device-sqlite';
import type { StatementResult } from './sqlite-file';

export type SqliteRequest =
  | { type: 'open'; name: string }
  | { type: 'run'; name: string; sql: string; values?: SqliteValue[] }
  | { type: 'close' | 'set-aside'; name: string };

export interface SqliteResponse {
  id: number;
  result?: StatementResult;
  error?: { message: string; isInUse: boolean };
}
