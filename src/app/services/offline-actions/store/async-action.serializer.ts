import { hasMissingFiles } from '@app/core/shared/files';
import type { AsyncAction as AsyncActionRow } from '@app/data/entities/async-action.entity';
import { toEntity } from '@app/data/serializers/to-entity';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, type AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { ActionFilesErrorCode } from '@app/models/offline-actions/error-codes';
import { filesOf } from '@app/models/offline-actions/queued-action-file';

type DetailRelation = Extract<keyof AsyncActionRow, `${string}Action`>;
type ActionDetail = NonNullable<AsyncActionRow[DetailRelation]>;

/** Any serializer, chosen by the action's type. */
export interface AnyActionSerializer {
  readonly type: AsyncActionType;
  readonly relation: DetailRelation;
  readonly entity: new () => ActionDetail;
  serialize(action: AsyncAction): AsyncActionRow;
  deserialize(row: AsyncActionRow): Promise<AsyncAction>;
}

/**
 * Turns the actions of one kind into rows and back. Each action has a row in the common table and one in the table of
 * its kind.
 */
export abstract class AsyncActionSerializer<A extends AsyncAction, D extends ActionDetail> {
  abstract readonly type: A['type'];
  abstract readonly relation: DetailRelation;
  abstract readonly entity: new () => D;
  protected abstract readonly action: new () => A;

  serialize(action: A): AsyncActionRow {
    const { id, type, state, createdAt, finishedAt, errorCode, issueSequentialId, issueTitle } = action;
    const detail = { ...action, ...this.toDetail(action), id: undefined, asyncActionId: id };
    return {
      id,
      type,
      state,
      createdAt: createdAt.getTime(),
      finishedAt: finishedAt?.getTime() ?? null,
      errorCode,
      issueSequentialId,
      issueTitle,
      replacesSent: action.earlierVersion ? action.earlierVersion === 'perhaps-sent' : null,
      [this.relation]: toEntity(this.entity, detail as object),
    };
  }

  async deserialize(row: AsyncActionRow): Promise<A> {
    const detail = row[this.relation] as D | null | undefined;
    if (!detail) throw new Error(`The ${row.type} action ${row.id} has no detail row`);
    const { asyncActionId: _, ...fields } = detail;
    const { id, errorCode, issueSequentialId, issueTitle, replacesSent, createdAt, finishedAt } = row;
    const action = Object.assign(new this.action(), fields, await this.fromDetail(detail), {
      ...{ id, errorCode, issueSequentialId, issueTitle },
      earlierVersion: replacesSent == null ? undefined : replacesSent ? 'perhaps-sent' : 'unsent',
      state: row.state as AsyncActionState,
      createdAt: new Date(createdAt),
      finishedAt: finishedAt == null ? null : new Date(finishedAt),
      abortController: new AbortController(),
    });
    if (!hasMissingFiles(filesOf(action))) return action;
    return Object.assign(action, {
      state: AsyncActionState.ERROR,
      errorCode: ActionFilesErrorCode.FILES_REMOVED,
    });
  }

  /** Columns that differ from the field of the same name. */
  protected toDetail(_action: A): Partial<D> {
    return {};
  }

  protected fromDetail(_detail: D): Promise<Partial<A>> {
    return Promise.resolve({});
  }
}

/** Reads the files one after another. */
export async function readAttachments<E, F>(
  entries: readonly E[] | null | undefined,
  deserializeAttachment: (entry: E) => Promise<F>,
): Promise<F[]> {
  const files: F[] = [];
  for (const entry of entries ?? []) files.push(await deserializeAttachment(entry));
  return files;
}
