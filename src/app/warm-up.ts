import { inject, Injector } from '@angular/core';
import { AppConfig } from './core/configuration/app-config';
import { DbService } from './core/database/db.service';
import { SqlService } from './core/database/sql.service';
import { StoreNames } from './core/database/store-names';
import { CurrentUserDbSource } from './core/session/current-user.db-source';
import { AuthorizationService } from './services/sign-in/authorization.service';

/**
 * Starts work for the later steps of a start while the first ones run: loads their code, opens the agent's stores and
 * requests the first tickets. Failures are left to the steps that need the result.
 *
 * `join-scripts.mjs` makes one script of all that is imported here.
 */
export async function warmUp(): Promise<void> {
  const authorizationService = inject(AuthorizationService);
  const currentUserDbSource = inject(CurrentUserDbSource);
  const dbService = inject(DbService);
  const sqlService = inject(SqlService);
  const storeNames = inject(StoreNames);
  const appConfig = inject(AppConfig);
  const injector = inject(Injector);
  if (!(await authorizationService.isAuthenticated())) return;
  const user = await currentUserDbSource.loadUser();
  if (!user) return;

  await storeNames.find();
  sqlService.openAhead(user.id);
  dbService.openAhead(user.id);
  const [{ IssuesListViewModel }] = await Promise.all([
    import('./pages/issues/issues-list.view-model'),
    import('./pages/issues/issues.page'),
    import('./sidebar-menu/sidebar-menu.component'),
    import('./services/sign-in/sequences'),
    import('./data/user-data-source'),
    import('lokijs'),
    appConfig.initialize(),
  ]);
  injector.get(IssuesListViewModel).askAhead(user);
}
