import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { isSameItem } from '@app/core/shared/comparison';
import { Directory } from '@app/data/entities/directory.entity';
import type { DirectorySummary } from '@app/models/directory';
import type { TreeCollectionItem } from '@app/models/tree-page';

@Injectable({ providedIn: 'root' })
export class DirectoriesDbSource {
  private readonly sql = inject(SqlService);

  async findByCode(code: string): Promise<Directory | undefined> {
    return (await this.directories.findOneBy({ code })) ?? undefined;
  }

  has(code: string): Promise<boolean> {
    return this.directories.existsBy({ code });
  }

  /** Adds a part of a directory: stored entries that are not in it stay, behind it. */
  save(code: string, items: readonly TreeCollectionItem[], name?: string): Promise<void> {
    return this.sql.transaction(async (manager) => {
      const stored = await manager.findOneBy(Directory, { code });
      const others = (stored?.items ?? []).filter((old) => !items.some((item) => isSameItem(item, old)));
      await manager.save(Directory, record(code, [...items, ...others], name ?? stored?.name));
    });
  }

  async replace(code: string, items: readonly TreeCollectionItem[], name?: string): Promise<void> {
    await this.directories.save(record(code, [...items], name));
  }

  listAll(): Promise<Directory[]> {
    return this.directories.find({ order: { updatedAt: 'DESC' } });
  }

  async summaries(): Promise<DirectorySummary[]> {
    return (await this.listAll()).map(({ code, name, items, updatedAt }) => ({
      code,
      name,
      itemsCount: items.filter(({ type }) => type === 'item').length,
      groupsCount: items.filter(({ type }) => type === 'group').length,
      updatedAt,
    }));
  }

  async remove(code: string): Promise<void> {
    await this.directories.delete({ code });
  }

  clear(): Promise<void> {
    return this.directories.clear();
  }

  private get directories() {
    return this.sql.db.getRepository(Directory);
  }
}

const record = (code: string, items: TreeCollectionItem[], name?: string | null) => ({
  code,
  name,
  items,
  updatedAt: Date.now(),
});
