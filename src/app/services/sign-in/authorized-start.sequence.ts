import { inject, Injectable } from '@angular/core';
import { injectLater } from '@app/core/ui/inject-later';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AsyncActionsDataMigration } from '@app/services/legacy-data/async-actions-data.migration';
import { AsyncActionsFilesFromCacheMigration } from '@app/services/legacy-data/async-actions-files-from-cache.migration';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { AccountSettingsInitializer } from '@app/services/start/account-settings-initializer';
import { DeeplinksService } from '@app/services/start/deeplinks.service';
import type { Step } from '@app/services/start/steps';
import { whenIdle } from '@app/services/start/when-idle';
import type { Subject } from 'rxjs';
import { AgentSteps, forAWhile } from './agent-steps';
import { BackgroundRelease } from './background-release';

/** The steps of a start with a signed-in agent. They work without a network too. */
@Injectable({ providedIn: 'root' })
export class AuthorizedStartSequence {
  private readonly agentSteps = inject(AgentSteps);
  private readonly permissionsService = inject(PermissionsService);
  private readonly accountSettingsInitializer = inject(AccountSettingsInitializer);
  private readonly asyncActionsDataMigration = inject(AsyncActionsDataMigration);
  private readonly asyncActionsFilesMigration = inject(AsyncActionsFilesFromCacheMigration);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly websocketService = inject(WebsocketService);
  private readonly notificationsDbSource = inject(NotificationsDbSource);
  private readonly backgroundRelease = inject(BackgroundRelease);
  private readonly deeplinksService = inject(DeeplinksService);
  private readonly oldCopiesService = injectLater(() =>
    import('@app/services/offline-cache/old-copies.service').then((m) => m.OldCopiesService),
  );

  async run(authorized$: Subject<boolean>): Promise<void> {
    await this.agentSteps.run(this.steps(authorized$));
  }

  private steps(authorized$: Subject<boolean>): Step[] {
    return [
      ...this.agentSteps.identity,
      { name: 'load the permissions', run: () => this.permissionsService.load(), inBackground: true },
      ...this.agentSteps.stores,
      {
        name: 'read the account settings',
        run: () => forAWhile(this.accountSettingsInitializer.initializeFromCache()),
      },
      ...this.agentSteps.keptTickets,
      { name: 'take over earlier actions', run: () => this.asyncActionsDataMigration.migrate() },
      { name: 'take over their files', run: () => this.asyncActionsFilesMigration.migrate() },
      ...this.agentSteps.firstPage(authorized$),
      { name: 'take up the offline actions', run: () => this.asyncActionsQueue.initialize() },
      { name: 'find the real-time server', run: () => this.websocketService.init() },
      { name: 'trim the notifications', run: () => this.notificationsDbSource.clearOldNotifications() },
      { name: 'follow the app state', run: () => this.backgroundRelease.initialize() },
      {
        name: 'follow opened links',
        run: () => this.deeplinksService.subscribeDeeplinks(),
        inBackground: true,
      },
      this.agentSteps.phoneServices(false),
      { name: 'let old copies go', run: () => this.clearOldCopies(), inBackground: true },
    ];
  }

  private async clearOldCopies(): Promise<void> {
    await whenIdle();
    await (await this.oldCopiesService()).clear();
  }
}
