import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';

/**
 * An action of these kinds waits while a failed one of the same kind and ticket needs the agent, since their order
 * matters.
 */
const actionTypesBlockedByIssueErrors: readonly AsyncActionType[] = [
  AsyncActionType.COMMENT_CREATE,
  AsyncActionType.CHECKLIST_ITEM_CHECK,
  AsyncActionType.TIME_ENTRY_CREATE,
  AsyncActionType.ISSUE_STATUS_CHANGE,
];

/**
 * Returns the action to send next; nothing while one is being sent. `actions` begin with the newest.
 *
 * @param resting ids of paused actions that didn't get through a moment ago. Later actions of their tickets wait too,
 * since a status may need the points checked before; all others go on.
 */
export function nextAction(
  actions: readonly AsyncAction[],
  resting: ReadonlySet<string> = new Set(),
): AsyncAction | undefined {
  if (actions.some(({ state }) => state === AsyncActionState.IN_PROGRESS)) return undefined;

  const failed = new Set(actions.filter(({ state }) => state === AsyncActionState.ERROR).map(placeOf));
  const followsFailed = (action: AsyncAction) =>
    actionTypesBlockedByIssueErrors.includes(action.type) && failed.has(placeOf(action));
  const candidates = withoutWaitingTickets(actions, resting).filter((action) => !followsFailed(action));
  return (
    candidates.find(({ state }) => state === AsyncActionState.PAUSED) ??
    candidates.findLast(({ state }) => state === AsyncActionState.QUEUED)
  );
}

function withoutWaitingTickets(
  actions: readonly AsyncAction[],
  resting: ReadonlySet<string>,
): readonly AsyncAction[] {
  const waiting = new Set<number>();
  return actions
    .toReversed()
    .filter(({ id, issueSequentialId }) => {
      if (resting.has(id)) waiting.add(issueSequentialId);
      return !waiting.has(issueSequentialId);
    })
    .toReversed();
}

const placeOf = ({ type, issueSequentialId }: AsyncAction) => `${type} ${issueSequentialId}`;
