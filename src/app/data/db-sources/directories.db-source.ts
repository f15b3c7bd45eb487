import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { isSameItem } from '@app/core/shared/comparison';
import { DirectoryDownload } from '@app/data/entities/directory-download.entity';
import { Directory } from '@app/data/entities/directory.entity';
import type { DirectoryDownload as DirectoryDownloadRecord, DirectorySummary } from '@app/models/directory';
import type { TreeCollectionItem } from '@app/models/tree-page';

@Injectable({ providedIn: 'root' })
export class DirectoriesDbSource {
  private readonly sql = inject(SqlService);

  async findByCode(code: string): Promise<Directory | undefined> {
    return (await this.directories.findOneBy({ code })) ?? undefined;
  }

  /** Adds entries to a directory. Stored entries that are not among them stay, behind the new ones. */
  save(code: string, items: readonly TreeCollectionItem[], name?: string): Promise<void> {
    return this.sql.transaction(async (manager) => {
      const stored = await manager.findOneBy(Directory, { code });
      const others = (stored?.items ?? []).filter((old) => !items.some((item) => isSameItem(item, old)));
      await manager.save(Directory, record(code, [...items, ...others], name ?? stored?.name));
    });
  }

  async findDownload(code: string): Promise<DirectoryDownload | undefined> {
    return (await this.downloads.findOneBy({ code })) ?? undefined;
  }

  async saveDownload(download: DirectoryDownloadRecord): Promise<void> {
    await this.downloads.save(download);
  }

  /** A downloaded directory replaces the older copy. */
  replace({ items, ...download }: DirectoryDownloadRecord, name?: string): Promise<void> {
    return this.sql.transaction(async (manager) => {
      await manager.save(Directory, record(download.code, items, name));
      await manager.save(DirectoryDownload, { ...download, items: [] });
    });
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
    await this.downloads.delete({ code });
    await this.directories.delete({ code });
  }

  async clear(): Promise<void> {
    await this.downloads.clear();
    await this.directories.clear();
  }

  private get directories() {
    return this.sql.db.getRepository(Directory);
  }

  private get downloads() {
    return this.sql.db.getRepository(DirectoryDownload);
  }
}

const record = (code: string, items: TreeCollectionItem[], name?: string | null) => ({
  code,
  name,
  items,
  updatedAt: Date.now(),
});
