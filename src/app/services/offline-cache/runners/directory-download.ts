import type { TreeCollectionItem, TreePage } from '@app/models/tree-page';

/** The query parameters that lead to a page of a level; those of the top level name no parent. */
interface PageQuery {
  page: number;
  parent_id?: string;
  parent_type?: string;
}

/** The entries of one directory, level by level. It can be put aside at any page and taken up again. */
export class DirectoryDownload {
  readonly startedAt = Date.now();
  readonly items: TreeCollectionItem[] = [];
  /** The first pages of the levels that are still to come, and in front the page that is next. */
  private readonly waiting: PageQuery[] = [{ page: 1 }];
  private readonly knownLevels = new Set<string>();

  /** Nothing when the directory is whole. */
  get next(): PageQuery | undefined {
    return this.waiting[0];
  }

  take({ collection, is_last_page }: TreePage): void {
    this.items.push(...collection);
    const page = this.waiting.shift()!;
    if (!is_last_page && collection.length) this.waiting.unshift({ ...page, page: page.page + 1 });
    collection.filter(({ is_parent }) => is_parent === 't').forEach((parent) => this.addLevel(parent));
  }

  /** Each level counts once, also when entries lead back to it. */
  private addLevel({ value, type }: TreeCollectionItem): void {
    const key = JSON.stringify([value, type]);
    if (this.knownLevels.has(key)) return;
    this.knownLevels.add(key);
    this.waiting.push({ page: 1, parent_id: value, parent_type: type });
  }
}
