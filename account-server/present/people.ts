import type { Account } from '../state/account';
import type { Employee } from '../state/people';

/** The people and groups as they travel inside other records. */

export function employeeReference(employee: Employee | undefined) {
  return (
    employee && {
      id: employee.id,
      sequential_id: employee.number,
      name: employee.name,
      avatar_url: employee.avatarUrl,
    }
  );
}

export function groupReference(account: Account, id: number | null) {
  const group = account.groups.withId(id);
  return group && { id: group.id, name: group.name };
}

export function currentUser(account: Account, user: Employee) {
  return {
    ...employeeReference(user),
    account: account.name,
    email: user.email,
    role_ids: user.roleIds,
    group_ids: user.groupIds,
    groups: account.groups.withIds(user.groupIds).map(({ id, name }) => ({ id, name, active: true })),
    ...user.sections,
  };
}
