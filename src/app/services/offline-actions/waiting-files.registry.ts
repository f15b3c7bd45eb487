import { inject, Injectable } from '@angular/core';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import { LatestWriter } from '@app/core/shared/latest-writer';

const WAITING_FILES_KEY = 'WAITING_ACTIONS_FILES';

/**
 * Names the files that stored actions still need, whichever agent's they are. An agent whom the server signed out
 * leaves unsent work on the phone, and the next one can't look into that agent's database.
 */
@Injectable({ providedIn: 'root' })
export class WaitingFilesRegistry {
  private readonly preferencesService = inject(PreferencesService);
  private readonly writer = new LatestWriter((names: string[]) =>
    this.preferencesService.set(WAITING_FILES_KEY, names),
  );
  private loading?: Promise<Set<string>>;

  async fileNames(): Promise<ReadonlySet<string>> {
    return this.load();
  }

  async hold(fileNames: readonly string[]): Promise<void> {
    const names = await this.load();
    const added = fileNames.filter((name) => !names.has(name));
    added.forEach((name) => names.add(name));
    if (added.length) this.writer.write([...names]);
  }

  async release(fileName: string): Promise<void> {
    const names = await this.load();
    if (names.delete(fileName)) this.writer.write([...names]);
  }

  private load(): Promise<Set<string>> {
    this.loading ??= this.preferencesService.get<string[]>(WAITING_FILES_KEY).then(
      (names) => new Set(Array.isArray(names) ? names : []),
      (error: unknown) => {
        this.loading = undefined;
        throw error;
      },
    );
    return this.loading;
  }
}
