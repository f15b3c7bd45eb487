import { computed, inject, type Signal } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { isObserver } from './use-cases/is-observer';

/** Whether the agent is the ticket's assignee or observer, and may become one by a tap. */
export interface OwnPart {
  isAssignee: Signal<boolean>;
  isCoexecutor: Signal<boolean>;
  isObserver: Signal<boolean>;
  /** False for somebody who works on the ticket already. */
  canTake: Signal<boolean>;
  canHandOn: Signal<boolean>;
  canFollow: Signal<boolean>;
}

export function injectOwnPart(issue: Signal<Issue | null | undefined>): OwnPart {
  const currentUserProvider = inject(CurrentUserProvider);
  const permissionsService = inject(PermissionsService);
  const isMe = (id?: number | null) => !!id && id === currentUserProvider.user?.id;
  const mayAny = (...actions: string[]) =>
    !!issue() && actions.some((action) => permissionsService.hasPermission(action, issue()));

  const isAssignee = computed(() => isMe(issue()?.assignee?.id ?? issue()?.assignee_id));
  const isCoexecutor = computed(() => !!issue()?.coexecutors?.some(({ user }) => isMe(user.id)));
  return {
    isAssignee,
    isCoexecutor,
    isObserver: computed(() => isObserver(issue() ?? {}, currentUserProvider.user?.id)),
    canTake: computed(
      () => !isAssignee() && !isCoexecutor() && mayAny('update_assignee', 'set_self_as_assignee'),
    ),
    canHandOn: computed(() => isAssignee() && mayAny('update_assignee')),
    canFollow: computed(() => mayAny('set_self_as_observer', 'update_observers')),
  };
}
