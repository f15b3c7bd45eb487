import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { DeviceSqlite } from '@device/sqlite/device-sqlite';
import type { DataSource, EntityManager, FindOptionsWhere, ObjectLiteral } from 'typeorm';
import { ConnectionGate } from './connection-gate';
import type { EntityClass } from './storable-records';
import { StoreNames } from './store-names';

/**
 * Holds the signed-in agent's tables. The sign-in page knows this service too, so the object-relational layer
 * and the entities load only with the first database.
 */
@Injectable({ providedIn: 'root' })
export class SqlService {
  readonly sqlite = inject(DeviceSqlite);
  private readonly environment = inject(Environment);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly storeNames = inject(StoreNames);
  private gate = new ConnectionGate();
  private lastOpening?: Promise<unknown>;
  private openedAhead?: { userId: number; opening: Promise<void> };

  /** Missing until a database has been opened. */
  db!: DataSource;

  initialize(): Promise<void> {
    return this.sqlite.start();
  }

  /** Opens the database that a start will ask for, while the start is still at its first steps. */
  openAhead(userId: number): void {
    // Opened again, the database would lose the transaction that is running.
    if (this.lastOpening) return;
    const opening = this.openDbConnection(userId);
    // A failure is reported when the database is asked for.
    opening.catch(() => undefined);
    this.openedAhead = { userId, opening };
  }

  /**
   * Brings the tables up to date and resolves when they can be used. A second call waits for the first: it would
   * take the connection away from the migrations.
   */
  openDbConnection(userId: number): Promise<void> {
    const { openedAhead } = this;
    this.openedAhead = undefined;
    if (openedAhead?.userId === userId) return openedAhead.opening;

    const opening = Promise.resolve(this.lastOpening).then(() => this.open(this.databaseName(userId)));
    this.lastOpening = opening.catch(() => undefined);
    return opening;
  }

  /** Lets the running transaction end. The file stays on the device, for the agent's next sign-in. */
  async closeDbConnection(userId: number): Promise<void> {
    this.openedAhead = undefined;
    await this.lastOpening;
    const leave = await this.gate.enter();
    await this.sqlite.closeConnection(this.databaseName(userId)).finally(leave);
  }

  /** For a database that can't be opened any more: its file is kept, and the agent begins with an empty one. */
  setDatabaseAside(userId: number): Promise<void> {
    this.openedAhead = undefined;
    return this.sqlite.setAside(this.databaseName(userId));
  }

  /**
   * All of the work is stored, or nothing of it. Transactions run one after another, and nobody reads between
   * their statements: inside, use only the manager that `work` gets, since `db` would wait for the end.
   */
  async transaction<T>(work: (manager: EntityManager) => Promise<T>): Promise<T> {
    return this.db.transaction(work);
  }

  /** Waits for its turn, since an older version of the rows may still be about to be stored. */
  async remove<E extends ObjectLiteral>(entity: EntityClass<E>, rows: FindOptionsWhere<E>): Promise<void> {
    await this.transaction((manager) => manager.delete(entity, rows));
  }

  databaseName(userId: number): string {
    return `wexlon_${this.storeNames.of(userId)}`;
  }

  private async open(name: string): Promise<void> {
    this.sqlite.warmUp();
    const objectRelationalLayer = import('@app/data/user-data-source');
    await this.sqlite.checkConnectionsConsistency();
    const { createUserDataSource } = await objectRelationalLayer;
    this.gate = new ConnectionGate();
    this.db = createUserDataSource(this.sqlite, name, this.gate, {
      logsQueries: !this.environment.isProduction(),
      report: (message) => this.errorTracker.sendError(new Error(message)),
    });
    await this.db.initialize();
  }
}
