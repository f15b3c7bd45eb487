/**
 * Everybody shares one database connection, so a statement sent while a transaction runs would become a part
 * of it. Through the gate transactions pass one after another in the order of their coming; other statements
 * wait for the running one only, so that a screen never waits for a queue of writes.
 */
export class ConnectionGate {
  private lastTransaction: Promise<unknown> = Promise.resolve();
  private runningTransaction: Promise<unknown> = Promise.resolve();
  private statements: Promise<unknown> = Promise.resolve();

  statement<T>(work: () => Promise<T>): Promise<T> {
    const result = this.runningTransaction.then(work);
    this.statements = Promise.allSettled([this.statements, result]).then(() => undefined);
    return result;
  }

  /** Resolves when the connection is free, with a function that ends the transaction. */
  async enter(): Promise<() => void> {
    const ahead = this.lastTransaction;
    let leave!: () => void;
    const ended = new Promise<void>((resolve) => (leave = resolve));
    this.lastTransaction = ended;
    await ahead;

    const underWay = this.statements;
    this.runningTransaction = ended;
    await underWay;
    return leave;
  }
}
