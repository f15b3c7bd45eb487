/** Writes one value at a time. Of the values that come during a write only the last is written. */
export class LatestWriter<T> {
  private waiting?: { value: T };
  private writing?: Promise<void>;

  constructor(private readonly store: (value: T) => Promise<void>) {}

  write(value: T): void {
    this.waiting = { value };
    this.writing ??= this.writeAll();
  }

  /** Resolves when everything is written. */
  async settled(): Promise<void> {
    await this.writing;
  }

  private async writeAll(): Promise<void> {
    // Changes come in bursts: wait for the end of the burst.
    await Promise.resolve();
    while (this.waiting) {
      const { value } = this.waiting;
      this.waiting = undefined;
      // Only a warning, since the next change writes everything again.
      await this.store(value).catch((error: unknown) => console.warn('A change is not stored yet', error));
    }
    this.writing = undefined;
  }
}
