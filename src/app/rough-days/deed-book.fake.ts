import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { filesOf } from '@app/models/offline-actions/queued-action-file';
import { ownFileName } from '@app/services/offline-actions/action-files.service';
import type { Applied } from '../../../account-server/state/ledger';
import type { Agent } from './phone.fake';

/** What an agent did, in one wording, and what became of it as far as the agent knows. */
export interface Deed {
  action: AsyncAction;
  agent: Agent;
  /** Names of the files that the server should have with it. */
  fileNames: string[];
  /** The phone had the time to store it. */
  isStored: boolean;
  /** Cancelled, or left behind at a sign-out: the server may have it all the same, but no more than once. */
  isGivenUp: boolean;
  /** Its action has no fixed place in the order. */
  isMoved: boolean;
  /** The agent was told that an earlier wording may have been sent, and sent this one's successor all the same. */
  isRepeatedKnowingly: boolean;
  /** Took its place. */
  successor?: Deed;
}

/** Holds what the agents did against what the server has. */
export class DeedBook {
  readonly deeds: Deed[] = [];

  add(action: AsyncAction, agent: Agent): Deed {
    const fileNames = filesOf(action).map(({ file, fileName }) => file?.name ?? ownFileName(fileName));
    const deed: Deed = {
      ...{ action, agent, fileNames },
      ...{ isStored: false, isGivenUp: false, isMoved: false, isRepeatedKnowingly: false },
    };
    this.deeds.push(deed);
    return deed;
  }

  /** The latest wording. */
  of({ id }: AsyncAction): Deed {
    return this.deeds.findLast(({ action }) => action.id === id)!;
  }

  /** For an action that is opened for editing or cancelled. A correction keeps the id, so earlier wordings move too. */
  move({ id }: AsyncAction): void {
    this.deeds.filter(({ action }) => action.id === id).forEach((deed) => (deed.isMoved = true));
  }

  /** @param publishedFiles names of the files that came with each text, by the text. */
  faults(applied: readonly Applied[], publishedFiles: ReadonlyMap<string, string[]>): string[] {
    const arrived = (deed: Deed) =>
      applied.some(
        ({ uuid, body }) => uuid === deed.action.id && JSON.stringify(body).includes(textOf(deed)),
      );
    const isSettled = (deed?: Deed): boolean =>
      Boolean(deed && (arrived(deed) || deed.isGivenUp || isSettled(deed.successor)));
    return [
      ...this.deeds
        .filter(({ action }) => applied.filter(({ uuid }) => uuid === action.id).length > 1)
        .map(told('doubled')),
      ...this.deeds.filter((deed) => deed.isStored && !isSettled(deed)).map(told('lost')),
      ...this.deeds
        .filter((deed) => arrived(deed) && successorsUnawares(deed).some(arrived))
        .map(told('sent in two wordings')),
      ...this.deeds
        .filter(({ action, agent }) =>
          applied.some(({ uuid, userId }) => uuid === action.id && userId !== agent.id),
        )
        .map(told('sent by somebody else')),
      ...this.outOfOrder(applied).map(told('overtaken')),
      ...this.deeds
        .filter((deed) => arrived(deed) && isPublished(deed))
        .filter((deed) => (publishedFiles.get(textOf(deed)) ?? []).join() !== deed.fileNames.join())
        .map(told('with other files')),
    ];
  }

  private outOfOrder(applied: readonly Applied[]): Deed[] {
    const placeOf = ({ action }: Deed) => applied.findIndex(({ uuid }) => uuid === action.id);
    // What was cancelled while the disk was full may come back after a restart, and late.
    const arrived = this.deeds.filter((deed) => !deed.isMoved && !deed.isGivenUp && placeOf(deed) >= 0);
    return arrived.filter((deed, index) =>
      arrived.slice(index + 1).some((later) => isOfOneRow(deed, later) && placeOf(later) < placeOf(deed)),
    );
  }
}

/** The later wordings, up to one that the agent sent though an earlier one may have arrived. */
function successorsUnawares({ successor, isRepeatedKnowingly }: Deed): Deed[] {
  return successor && !isRepeatedKnowingly ? [successor, ...successorsUnawares(successor)] : [];
}

/** By which a wording is known; a checked point has none. */
function textOf({ action }: Deed): string {
  switch (action.type) {
    case AsyncActionType.ISSUE_STATUS_CHANGE:
    case AsyncActionType.TIME_ENTRY_CREATE:
      return action.comment ?? '';
    case AsyncActionType.COMMENT_CREATE:
      return action.content;
    case AsyncActionType.ISSUE_PARAMETER_EDIT:
      return String(action.value);
    default:
      return '';
  }
}

/** Whether the ticket's history shows its text with its files. */
const isPublished = ({ action }: Deed): boolean =>
  action.type === AsyncActionType.ISSUE_STATUS_CHANGE || action.type === AsyncActionType.COMMENT_CREATE;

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
