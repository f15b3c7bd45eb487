import type { Account } from './account';
import type { Issue } from './issues';
import type { Employee } from './people';

/** Most people see every ticket; some only those that they work on or watch. */
export function visibleTo(account: Account, user: Employee): (issue: Issue) => boolean {
  const seesAll = account.roles
    .withIds(user.roleIds)
    .some(({ permissions }) => permissions['show'] && !permissions['show'].additional_roles);
  return ({ assigneeId, observerIds, authorId }) =>
    seesAll || assigneeId === user.id || authorId === user.id || observerIds.includes(user.id);
}
