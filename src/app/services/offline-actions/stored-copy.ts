import type { AsyncAction } from '@app/models/offline-actions/async-action';
import type { ActionFilesService } from './action-files.service';
import type { AsyncActionsDbSource } from './store/async-actions.db-source';

/** Keeps the stored copy of one action, and its files, in step with what becomes of the action. */
export class StoredCopy {
  private readonly replacedIds = new Set<string>();

  constructor(
    private readonly asyncActionsDbSource: AsyncActionsDbSource,
    private readonly actionFilesService: ActionFilesService,
    /** At first the stored action whose place the next one takes. */
    public latest?: AsyncAction,
  ) {}

  async write(action: AsyncAction): Promise<void> {
    const previous = this.latest;
    this.latest = action;
    if (previous) this.replacedIds.add(previous.id);
    await this.asyncActionsDbSource.save(action, [...this.replacedIds]);
    // Not before: a stored action must never lack its files.
    if (previous) this.actionFilesService.deleteActionFiles(previous, action);
  }
}
