import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import { LatestWriter } from '@app/core/shared/latest-writer';

const WAITING_FILES_KEY = 'WAITING_ACTIONS_FILES';

/** The name of the agent's database, by the name of the file. */
type Owners = Map<string, string>;

/**
 * The files that stored actions of all agents still need. When the server ends an agent's sign-in, their unsent work
 * stays on the phone, and the next agent can't read that database.
 */
@Injectable({ providedIn: 'root' })
export class WaitingFilesRegistry {
  private readonly preferencesService = inject(PreferencesService);
  private readonly sqlService = inject(SqlService);
  private readonly writer = new LatestWriter((owners: Record<string, string>) =>
    this.preferencesService.set(WAITING_FILES_KEY, owners),
  );
  private loading?: Promise<Owners>;

  async fileNames(): Promise<readonly string[]> {
    return [...(await this.load()).keys()];
  }

  /** The files of the signed-in agent's actions. */
  async ownFileNames(): Promise<readonly string[]> {
    const { database } = this;
    return [...(await this.load())].flatMap(([name, owner]) => (owner === database ? name : []));
  }

  async hold(fileNames: readonly string[]): Promise<void> {
    const { database } = this;
    const owners = await this.load();
    const added = fileNames.filter((name) => owners.get(name) !== database);
    added.forEach((name) => owners.set(name, database));
    if (added.length) this.writer.write(Object.fromEntries(owners));
  }

  async release(fileName: string): Promise<void> {
    const owners = await this.load();
    if (owners.delete(fileName)) this.writer.write(Object.fromEntries(owners));
  }

  private get database(): string {
    return String(this.sqlService.db.options.database);
  }

  private load(): Promise<Owners> {
    this.loading ??= this.preferencesService.get<string[] | Record<string, string>>(WAITING_FILES_KEY).then(
      (stored) => ownersOf(stored),
      (error: unknown) => {
        this.loading = undefined;
        throw error;
      },
    );
    return this.loading;
  }
}

/** Earlier versions stored only the names. The owner is added when that agent's actions are read. */
function ownersOf(stored: string[] | Record<string, string> | null): Owners {
  if (Array.isArray(stored)) return new Map(stored.map((name) => [name, '']));
  return new Map(Object.entries(typeof stored === 'object' && stored ? stored : {}));
}
