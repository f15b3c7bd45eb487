import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { AsyncAction as AsyncActionRow } from '@app/data/entities/async-action.entity';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { type DataSource, type EntityManager, In, Not, type QueryDeepPartialEntity } from 'typeorm';
import type { AnyActionSerializer } from './async-action.serializer';
import { ChecklistItemCheckSerializer } from './checklist-item-check.serializer';
import { CommentCreateSerializer } from './comment-create.serializer';
import { IssueParameterEditSerializer } from './issue-parameter-edit.serializer';
import { PersistentWrites, type StoreChange } from './persistent-writes';
import { StatusChangeSerializer } from './status-change.serializer';
import { TimeEntryCreateSerializer } from './time-entry-create.serializer';

const UNFINISHED = { state: Not(AsyncActionState.SUCCESS) };

/** The signed-in agent's stored actions. Writes happen in the order of the calls. */
@Injectable({ providedIn: 'root' })
export class AsyncActionsDbSource {
  private readonly sql = inject(SqlService);
  private readonly errorTracker = inject(ErrorTrackerService);

  private unreadable = false;
  private readonly writes = new WeakMap<DataSource, PersistentWrites>();

  private readonly serializers: readonly AnyActionSerializer[] = [
    inject(CommentCreateSerializer),
    inject(ChecklistItemCheckSerializer),
    inject(TimeEntryCreateSerializer),
    inject(IssueParameterEditSerializer),
    inject(StatusChangeSerializer),
  ];

  /** Whether the last read left out an action that can't be read. */
  get hasUnreadable(): boolean {
    return this.unreadable;
  }

  /** @param replacedIds the actions that this one replaces. */
  save(action: AsyncAction, replacedIds: readonly string[] = []): Promise<void> {
    return this.write({ ids: [action.id, ...replacedIds], action });
  }

  destroy({ id }: Pick<AsyncAction, 'id'>): Promise<void> {
    return this.write({ ids: [id] });
  }

  clear(): Promise<void> {
    this.writes.get(this.sql.db)?.end();
    this.writes.delete(this.sql.db);
    return this.sql.transaction(async (manager) => {
      await manager.deleteAll(AsyncActionRow);
    });
  }

  /** Repeats writes that the disk has refused, since the app may end before the next one. */
  async makeUp(): Promise<void> {
    await this.writes.get(this.sql.db)?.makeUp();
  }

  /** Sets all stored actions to failed, so that the agent decides about them. */
  async failAll(errorCode: string): Promise<void> {
    await this.makeUp();
    await this.sql.transaction(async (manager) => {
      await manager.update(AsyncActionRow, UNFINISHED, { state: AsyncActionState.ERROR, errorCode });
    });
  }

  /** Whether there is an action that hasn't arrived, be it one that can't be read. */
  async hasAny(): Promise<boolean> {
    return this.sql.db.getRepository(AsyncActionRow).existsBy(UNFINISHED);
  }

  /**
   * Newest first. An action that can't be read is reported and stays stored. Read kind by kind, which is several times
   * faster than one joined query.
   */
  async getAll(): Promise<AsyncAction[]> {
    const actions: AsyncAction[] = [];
    this.unreadable = false;
    for (const serializer of this.serializers) {
      const rows = await this.readRows(serializer);
      actions.push(...(await this.succeeded(rows.map((row) => serializer.deserialize(row)))));
    }
    return actions.sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime());
  }

  private write(change: StoreChange): Promise<void> {
    const { db } = this.sql;
    const writes = this.writes.get(db) ?? new PersistentWrites((next) => this.store(next));
    this.writes.set(db, writes);
    return writes.write(change);
  }

  private async store({ ids, action }: StoreChange): Promise<void> {
    const serializer = this.serializers.find(({ type }) => type === action?.type);
    if (action && !serializer) throw new Error(`No serializer found for ${action.type} action`);
    const row = action && serializer?.serialize(action);
    await this.sql.transaction(async (manager) => {
      await manager.delete(AsyncActionRow, { id: In([...ids]) });
      if (!row || !serializer) return;
      await insert(manager, AsyncActionRow, row);
      await insert(manager, serializer.entity, row[serializer.relation]!);
    });
  }

  private async readRows({ type, relation }: AnyActionSerializer): Promise<AsyncActionRow[]> {
    const actions = this.sql.db.getRepository(AsyncActionRow);
    const [where, relations] = [{ ...UNFINISHED, type }, { [relation]: true }];
    try {
      return await actions.find({ where, relations });
    } catch {
      // One unreadable value makes the whole query fail, so the actions are then read one by one.
      const ids = await actions.find({ select: { id: true }, where });
      return this.succeeded(ids.map(({ id }) => actions.findOneOrFail({ where: { id }, relations })));
    }
  }

  private async succeeded<T>(works: readonly Promise<T>[]): Promise<T[]> {
    const results = await Promise.allSettled(works);
    return results.flatMap((result) => {
      if (result.status === 'fulfilled') return [result.value];
      this.errorTracker.sendError(result.reason);
      this.unreadable = true;
      return [];
    });
  }
}

async function insert<E extends object>(manager: EntityManager, entity: new () => E, row: E): Promise<void> {
  const values = row as QueryDeepPartialEntity<E>;
  await manager.createQueryBuilder().insert().into(entity).values(values).updateEntity(false).execute();
}
