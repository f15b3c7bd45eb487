import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';

/** An action of these kinds waits while one of its kind on its ticket needs the agent: their order matters. */
const actionTypesBlockedByIssueErrors: readonly AsyncActionType[] = [
  AsyncActionType.COMMENT_CREATE,
  AsyncActionType.CHECKLIST_ITEM_CHECK,
  AsyncActionType.TIME_ENTRY_CREATE,
  AsyncActionType.ISSUE_STATUS_CHANGE,
];

/**
 * Which of the actions, given newest first, is to be sent next; nothing while one is being sent.
 *
 * @param resting ids of paused actions that the network didn't let through a moment ago. They hold back what
 *   errored ones would, so that everything else goes on.
 */
export function nextAction(
  actions: readonly AsyncAction[],
  resting: ReadonlySet<string> = new Set(),
): AsyncAction | undefined {
  if (actions.some(({ state }) => state === AsyncActionState.IN_PROGRESS)) return undefined;

  const isStuck = ({ id, state }: AsyncAction) => state === AsyncActionState.ERROR || resting.has(id);
  const blocked = new Set(actions.filter(isStuck).map(placeOf));
  const candidates = actions.filter(
    (action) =>
      !resting.has(action.id) &&
      !(actionTypesBlockedByIssueErrors.includes(action.type) && blocked.has(placeOf(action))),
  );
  return (
    candidates.find(({ state }) => state === AsyncActionState.PAUSED) ??
    candidates.findLast(({ state }) => state === AsyncActionState.QUEUED)
  );
}

const placeOf = ({ type, issueSequentialId }: AsyncAction) => `${type} ${issueSequentialId}`;
