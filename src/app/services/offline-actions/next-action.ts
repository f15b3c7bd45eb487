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
 * @param resting ids of paused actions that the network didn't let through a moment ago. What came later on their
 *   tickets may build on them, as a status does on the points of a check list; everything else goes on.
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
