import { inject } from '@angular/core';
import { SqlService } from '@app/services/database/sql.service';
import { AuthorizationService } from '@app/services/sign-in/authorization.service';

/**
 * The start of a signed-in agent goes step by step, and some steps first have to load their code. Here it is
 * fetched ahead, beside the first steps. A failure is left to the step that needs the code.
 */
export async function warmUp(): Promise<void> {
  const authorizationService = inject(AuthorizationService);
  const sqlService = inject(SqlService);
  if (!(await authorizationService.isAuthenticated())) return;

  sqlService.warmUp();
  authorizationService.warmUp();
  await Promise.all([
    import('@app/pages/issues/issues.module'),
    import('@app/components/sidebar-menu/sidebar-menu.component'),
  ]);
}
