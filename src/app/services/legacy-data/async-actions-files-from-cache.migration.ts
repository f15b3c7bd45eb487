import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { joinFileUri } from '@app/core/shared/files';
import { AsyncAction } from '@app/data/entities/async-action.entity';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import type { QueuedActionFile } from '@app/models/offline-actions/queued-action-file';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceFiles } from '@device/files/device-files';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { Not } from 'typeorm';

/**
 * Moves the files of queued actions out of the cache folder, where earlier versions left them and Android may delete
 * them.
 */
@Injectable({ providedIn: 'root' })
export class AsyncActionsFilesFromCacheMigration {
  private readonly sqlService = inject(SqlService);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly filesManagerService = inject(FilesManagerService);
  private readonly deviceFiles = inject(DeviceFiles);

  async migrate(): Promise<void> {
    if (this.platform.isIos()) return;
    const cacheUri = await this.filesManagerService.directoryUri('cache');
    const { filesDirectoryUri } = this.filesManagerService;
    for (const fileName of await this.pendingFileNames()) {
      await this.move(joinFileUri(cacheUri, fileName), joinFileUri(filesDirectoryUri, fileName));
    }
  }

  private async pendingFileNames(): Promise<string[]> {
    const actions = await this.sqlService.db.getRepository(AsyncAction).find({
      where: { state: Not(AsyncActionState.SUCCESS) },
      relations: { commentCreateAction: true, checklistItemCheckAction: true, issueStatusChangeAction: true },
    });
    const files = actions.flatMap((action) => [
      action.commentCreateAction?.files,
      action.checklistItemCheckAction?.files,
      action.issueStatusChangeAction?.attachments,
    ]) as (QueuedActionFile[] | null | undefined)[];
    return files.flatMap((entries) => entries ?? []).flatMap(({ id, fileName }) => (id ? [] : fileName));
  }

  private async move(uri: string, newUri: string): Promise<void> {
    // If the action has its file already, the one in the cache only has the same name.
    if ((await this.deviceFiles.exists(newUri)) || !(await this.deviceFiles.exists(uri))) return;
    await this.deviceFiles.rename(uri, newUri).catch((error: unknown) => {
      console.warn('A file of a waiting action stays in the cache', error);
    });
  }
}
