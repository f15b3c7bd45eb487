import { inject, Injectable } from '@angular/core';
import { AsyncAction as AsyncActionRow } from '@app/data/entities/async-action.entity';
import type { AnyActionSerializer } from '@app/data/serializers/async-action.serializer';
import { ChecklistItemCheckSerializer } from '@app/data/serializers/checklist-item-check.serializer';
import { CommentCreateSerializer } from '@app/data/serializers/comment-create.serializer';
import { IssueParameterEditSerializer } from '@app/data/serializers/issue-parameter-edit.serializer';
import { StatusChangeSerializer } from '@app/data/serializers/status-change.serializer';
import { TimeEntryCreateSerializer } from '@app/data/serializers/time-entry-create.serializer';
import { SqlService } from '@app/services/database/sql.service';
import { ErrorTrackerService } from '@app/services/error-tracker/error-tracker.service';
import type { AsyncAction } from '@app/services/offline-actions/actions/async-action';
import { AsyncActionState } from '@app/services/offline-actions/actions/async-action.base';
import { type EntityManager, In, Not, type QueryDeepPartialEntity } from 'typeorm';

const UNFINISHED = { state: Not(AsyncActionState.SUCCESS) };

/** The signed-in agent's stored actions. Writes take effect in the order in which they were asked for. */
@Injectable({ providedIn: 'root' })
export class AsyncActionsDbSource {
  private readonly sql = inject(SqlService);
  private readonly errorTracker = inject(ErrorTrackerService);

  private readonly serializers: readonly AnyActionSerializer[] = [
    inject(CommentCreateSerializer),
    inject(ChecklistItemCheckSerializer),
    inject(TimeEntryCreateSerializer),
    inject(IssueParameterEditSerializer),
    inject(StatusChangeSerializer),
  ];

  /** @param replacedIds the actions whose place this one takes. */
  async save(action: AsyncAction, replacedIds: readonly string[] = []): Promise<void> {
    const serializer = this.serializerOf(action.type);
    const row = serializer.serialize(action);
    await this.sql.transaction(async (manager) => {
      await manager.delete(AsyncActionRow, { id: In([action.id, ...replacedIds]) });
      await insert(manager, AsyncActionRow, row);
      await insert(manager, serializer.entity, row[serializer.relation]!);
    });
  }

  destroy({ id }: Pick<AsyncAction, 'id'>): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await manager.delete(AsyncActionRow, { id });
    });
  }

  clear(): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await manager.deleteAll(AsyncActionRow);
    });
  }

  /** Leaves every stored action to the agent's decision. */
  failAll(errorCode: string): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await manager.update(AsyncActionRow, UNFINISHED, { state: AsyncActionState.ERROR, errorCode });
    });
  }

  /** Newest first. An action that can't be read is reported and stays stored; the others are not its hostages. */
  async getAll(): Promise<AsyncAction[]> {
    const rows = await this.readRows();
    return this.succeeded(rows.map((row) => this.deserialize(row)));
  }

  private async readRows(): Promise<AsyncActionRow[]> {
    const actions = this.sql.db.getRepository(AsyncActionRow);
    const relations = Object.fromEntries(this.serializers.map(({ relation }) => [relation, true]));
    const order = { createdAt: 'DESC' } as const;
    try {
      return await actions.find({ where: UNFINISHED, relations, order });
    } catch {
      // One unreadable value fails the whole reading.
      const ids = await actions.find({ select: { id: true }, where: UNFINISHED, order });
      return this.succeeded(ids.map(({ id }) => actions.findOneOrFail({ where: { id }, relations })));
    }
  }

  private async deserialize(row: AsyncActionRow): Promise<AsyncAction> {
    return this.serializerOf(row.type, 'deserializer').deserialize(row);
  }

  private serializerOf(type: string, role = 'serializer'): AnyActionSerializer {
    const found = this.serializers.find((serializer) => `${serializer.type}` === type);
    if (!found) throw new Error(`No ${role} found for ${type} action`);
    return found;
  }

  private async succeeded<T>(works: readonly Promise<T>[]): Promise<T[]> {
    const results = await Promise.allSettled(works);
    return results.flatMap((result) => {
      if (result.status === 'fulfilled') return [result.value];
      this.errorTracker.sendError(result.reason);
      return [];
    });
  }
}

async function insert<E extends object>(manager: EntityManager, entity: new () => E, row: E): Promise<void> {
  const values = row as QueryDeepPartialEntity<E>;
  await manager.createQueryBuilder().insert().into(entity).values(values).updateEntity(false).execute();
}
