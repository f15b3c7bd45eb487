import type { AsyncAction } from '@app/models/offline-actions/async-action';
import type { ActionFilesService } from './action-files.service';
import type { AsyncActionsDbSource } from './store/async-actions.db-source';

/** Stores each change of one queued action, and deletes the files that the action no longer needs. */
export class StoredAction {
  private readonly replacedIds = new Set<string>();
  private lastWrite = Promise.resolve();

  constructor(
    private readonly asyncActionsDbSource: AsyncActionsDbSource,
    private readonly actionFilesService: ActionFilesService,
    /** At first the stored action that the next one replaces. */
    public latest?: AsyncAction,
  ) {}

  /** Resolves when the latest change is stored, or when storing it has failed. */
  async settled(): Promise<void> {
    await this.lastWrite.catch(() => undefined);
  }

  write(action: AsyncAction): Promise<void> {
    return (this.lastWrite = this.writeNext(action));
  }

  private async writeNext(action: AsyncAction): Promise<void> {
    const previous = this.latest;
    this.latest = action;
    if (previous) this.replacedIds.add(previous.id);
    await this.asyncActionsDbSource.save(action, [...this.replacedIds]);
    // Deleted last, so that a stored action always has its files.
    if (previous) this.actionFilesService.deleteActionFiles(previous, action);
  }
}
