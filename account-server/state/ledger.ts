export interface Applied {
  uuid: string;
  userId: number;
  method: string;
  path: string;
  body: unknown;
}

/**
 * The queued actions that were carried out. An agent whose connection broke sends an action again with the
 * same uuid; it must not be done twice.
 */
export class Ledger {
  readonly applied: Applied[] = [];

  has(userId: number, uuid: string): boolean {
    return this.applied.some((action) => action.userId === userId && action.uuid === uuid);
  }

  add(action: Applied): void {
    this.applied.push(action);
  }
}
