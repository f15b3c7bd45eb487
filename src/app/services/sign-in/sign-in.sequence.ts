import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { RememberMeService } from '@app/core/session/remember-me.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { OpenWindows } from '@app/core/ui/open-windows';
import { WebsocketService } from '@app/core/websocket/websocket.service';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { AccountSettingsInitializer } from '@app/services/start/account-settings-initializer';
import { DeeplinksService } from '@app/services/start/deeplinks.service';
import type { Step } from '@app/services/start/steps';
import type { Subject } from 'rxjs';
import { AgentSteps, forAWhile } from './agent-steps';
import { BackgroundRelease } from './background-release';
import type { SignIn } from './sign-in.type';
import { SignOutSequence } from './sign-out.sequence';

/** The steps after the server has accepted a password, an e-mail code or a QR code. */
@Injectable({ providedIn: 'root' })
export class SignInSequence {
  private readonly session = inject(SignedInSession);
  private readonly agentSteps = inject(AgentSteps);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly rememberMeService = inject(RememberMeService);
  private readonly signOutSequence = inject(SignOutSequence);
  private readonly openWindows = inject(OpenWindows);
  private readonly dbService = inject(DbService);
  private readonly accountSettingsInitializer = inject(AccountSettingsInitializer);
  private readonly permissionsService = inject(PermissionsService);
  private readonly websocketService = inject(WebsocketService);
  private readonly notificationsDbSource = inject(NotificationsDbSource);
  private readonly deeplinksService = inject(DeeplinksService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly backgroundRelease = inject(BackgroundRelease);

  async run(signIn: SignIn, authorized$: Subject<boolean>): Promise<void> {
    // Signs out whoever was signed in. Their unsent actions stay for their next sign-in.
    if (this.currentUserProvider.user) await this.signOutSequence.run(authorized$, true);
    this.session.renew();
    await this.agentSteps.run(this.steps(signIn, authorized$));
  }

  private steps(signIn: SignIn, authorized$: Subject<boolean>): Step[] {
    return [
      // For example the form for a code, when the agent has signed in by a link.
      { name: 'close the open windows', run: () => this.openWindows.closeAll(), inBackground: true },
      { name: 'store the sign-in', run: () => this.store(signIn), essential: true },
      ...this.agentSteps.identity,
      ...this.agentSteps.stores,
      {
        name: 'load the account settings',
        run: () => forAWhile(this.accountSettingsInitializer.initialize()),
      },
      // The next start may have no network and needs them.
      { name: 'keep the account settings', run: () => this.dbService.save() },
      { name: 'load the permissions', run: () => forAWhile(this.permissionsService.load()) },
      { name: 'find the real-time server', run: () => this.websocketService.init() },
      { name: 'trim the notifications', run: () => this.notificationsDbSource.clearOldNotifications() },
      ...this.agentSteps.keptTickets,
      ...this.agentSteps.firstPage(authorized$),
      {
        name: 'follow opened links',
        run: () => this.deeplinksService.subscribeDeeplinks(),
        inBackground: true,
      },
      { name: 'take up the offline actions', run: () => this.asyncActionsQueue.initialize() },
      { name: 'follow the app state', run: () => this.backgroundRelease.initialize(), inBackground: true },
      this.agentSteps.phoneServices(true),
    ];
  }

  private async store({ domainUrl, envDomain, answer, fields }: SignIn): Promise<void> {
    if (fields) await this.rememberMeService.saveFields(fields.accountName, fields.login);
    else await this.rememberMeService.clear();
    const { id_token: token, user } = answer;
    await this.currentUserDbSource.saveSignIn({ domainUrl, envDomain, token, user });
  }
}
