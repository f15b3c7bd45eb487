import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { RecordChanges } from '@app/core/records/record-changes';
import { PreloadCheckListItemsApiSource } from '@app/data/api-sources/preload-check-list-items.api-source';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { PreloadResult } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

@Injectable({ providedIn: 'root' })
export class CheckListsRunner extends BasePreloadRunner {
  private readonly preloadCheckListItemsApiSource = inject(PreloadCheckListItemsApiSource);
  private readonly checkListItemsDbSource = inject(CheckListItemsDbSource);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);

  private readonly changes = inject(RecordChanges);
  private readonly db = inject(DbService);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-checklists';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const { issueSequentialId } = run;
    const { moment } = this.changes;
    const answer = await run.step(() =>
      this.preloadCheckListItemsApiSource.getCheckListItems(issueSequentialId),
    );
    if (!answer.success) return this.failure(answer);

    // Without data the ticket has no check list.
    if (answer.data) {
      const items = this.checkListItemsRepository.withNewerItems(expectedList(answer.data), moment);
      await run.step(() => this.checkListItemsDbSource.saveCheckListItems(issueSequentialId, items));
    } else this.checkListItemsDbSource.noteLoaded(issueSequentialId);

    // The document store writes its file only now and then, so write it before the part counts as saved.
    if (await run.step(() => this.db.save())) return this.success();
    throw new Error('The check list could not be written');
  }
}
