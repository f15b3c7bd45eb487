import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { filesOf } from '@app/models/offline-actions/queued-action-file';
import type { Applied } from '../../../../../account-server/state/ledger';
import type { Agent } from './phone.fake';

/** What an agent did, and what became of it as far as the agent knows. */
export interface Deed {
  action: AsyncAction;
  agent: Agent;
  /** Names of the files that the server should have with it. */
  fileNames: string[];
  /** The phone had the time to store it. */
  isStored: boolean;
  /** Cancelled, or left behind at a sign-out: the server may have it all the same, but no more than once. */
  isGivenUp: boolean;
  /** Opened for editing, which gives it a new place in the order. */
  isMoved: boolean;
  /** Took its place. */
  successor?: Deed;
}

/** Holds what the agents did against what the server has. */
export class DeedBook {
  readonly deeds: Deed[] = [];

  add(action: AsyncAction, agent: Agent): Deed {
    const fileNames = filesOf(action).map(({ file }) => file!.name);
    const deed = { action, agent, fileNames, isStored: false, isGivenUp: false, isMoved: false };
    this.deeds.push(deed);
    return deed;
  }

  /** The latest one, since a corrected time entry keeps its id. */
  of({ id }: AsyncAction): Deed {
    return this.deeds.findLast(({ action }) => action.id === id)!;
  }

  /** @param publishedFiles names of the files that came with each text, by the text. */
  faults(applied: readonly Applied[], publishedFiles: ReadonlyMap<string, string[]>): string[] {
    const times = (deed: Deed) => applied.filter(({ uuid }) => uuid === deed.action.id).length;
    const isSettled = (deed?: Deed): boolean =>
      Boolean(deed && (times(deed) || deed.isGivenUp || isSettled(deed.successor)));
    return [
      ...this.deeds.filter((deed) => times(deed) > 1).map(told('doubled')),
      ...this.deeds.filter((deed) => deed.isStored && !isSettled(deed)).map(told('lost')),
      ...this.deeds
        .filter(({ action, agent }) =>
          applied.some(({ uuid, userId }) => uuid === action.id && userId !== agent.id),
        )
        .map(told('sent by somebody else')),
      ...this.outOfOrder(applied).map(told('overtaken')),
      ...this.deeds
        .filter((deed) => times(deed) && !deed.isMoved)
        .filter((deed) => (publishedFiles.get(textOf(deed)) ?? []).join() !== deed.fileNames.join())
        .map(told('with other files')),
    ];
  }

  private outOfOrder(applied: readonly Applied[]): Deed[] {
    const placeOf = ({ action }: Deed) => applied.findIndex(({ uuid }) => uuid === action.id);
    const arrived = this.deeds.filter((deed) => !deed.isMoved && placeOf(deed) >= 0);
    return arrived.filter((deed, index) =>
      arrived.slice(index + 1).some((later) => isOfOneRow(deed, later) && placeOf(later) < placeOf(deed)),
    );
  }
}

/** What the ticket's history shows of it. */
function textOf({ action }: Deed): string {
  if (action.type === AsyncActionType.ISSUE_STATUS_CHANGE) return action.comment!;
  return action.type === AsyncActionType.COMMENT_CREATE ? action.content : '';
}

/** Whether the second may not reach the server before the first. */
const isOfOneRow = (first: Deed, second: Deed): boolean =>
  first.agent === second.agent &&
  first.action.type === second.action.type &&
  first.action.issueSequentialId === second.action.issueSequentialId &&
  first.action.type !== AsyncActionType.ISSUE_PARAMETER_EDIT;

const told =
  (fault: string) =>
  ({ action }: Deed): string =>
    `${fault}: ${action.type} ${action.id} of ticket ${action.issueSequentialId}`;
