import { type PagedCollection, UNANSWERED_LIST } from '@app/models/paged';
import { inSteps, STEP } from './in-steps';
import { PagedList } from './paged-list';
import { PagedRows } from './paged-rows';

interface Row {
  id: number;
  name?: string;
}

describe('PagedList', () => {
  let answers: ((page: PagedCollection<Row>) => void)[];
  let asked: number[];
  let list: PagedList<Row>;

  const rows = (...ids: number[]) => ({
    collection: ids.map((id) => ({ id })),
    totalCount: 5,
    totalPages: 3,
  });
  const ids = () => list.items().map(({ id }) => id);
  const load = async (work: Promise<void>, answer: PagedCollection<Row>) => {
    answers.at(-1)!(answer);
    await work;
  };

  beforeEach(() => {
    answers = [];
    asked = [];
    list = new PagedList<Row>((page) => {
      asked.push(page);
      return new Promise((resolve) => answers.push(resolve));
    });
  });

  it('joins pages by id and stops at the last one', async () => {
    await load(list.reload(), rows(1, 2));
    await load(list.loadMore(), rows(2, 3));
    await load(list.loadMore(), rows(4));
    await list.loadMore();
    expect(ids()).toEqual([1, 2, 3, 4]);
    expect(asked).toEqual([1, 2, 3]);
  });

  it('keeps rows and page when a load fails, and tries the same page again', async () => {
    await load(list.reload(), rows(1));
    await load(list.loadMore(), UNANSWERED_LIST);
    expect([ids(), list.hasFailed(), list.isEmpty()]).toEqual([[1], true, false]);

    await load(list.loadMore(), rows(2));
    expect([ids(), list.hasFailed(), asked]).toEqual([[1, 2], false, [1, 2, 2]]);
  });

  it('asks again for the first page when that failed, however many there are', async () => {
    await load(list.reload(), rows(1));
    await load(list.reload(), UNANSWERED_LIST);
    await load(list.loadMore(), rows(2));
    expect([ids(), asked]).toEqual([[2], [1, 1, 1]]);
  });

  it('drops an answer that a newer load has overtaken', async () => {
    const slow = list.reload();
    const fast = list.reload();
    answers[1](rows(2));
    answers[0](rows(1));
    await Promise.all([slow, fast]);
    expect(ids()).toEqual([2]);
  });

  it('says that there is nothing only after such an answer', async () => {
    await load(list.reload(), UNANSWERED_LIST);
    expect(list.isEmpty()).toBe(false);
    await load(list.reload(), { collection: [], totalCount: 0, totalPages: 1 });
    expect(list.isEmpty()).toBe(true);
  });

  it('hands long pages on in steps, and asks for the next one when they are used up', async () => {
    const pages = [STEP + 10, 0, 5];
    let failsAt = 2;
    const stepwise = new PagedRows(
      inSteps(async (page) => {
        asked.push(page);
        if (page === failsAt) return UNANSWERED_LIST;
        const collection = Array.from({ length: pages[page - 1] }, (_, row) => `${page}.${row}`);
        return { collection, totalCount: 65, totalPages: 3 };
      }),
    );
    const counts: number[] = [];
    for (const next of [
      () => stepwise.reload(),
      ...Array<() => Promise<void>>(6).fill(() => stepwise.loadMore()),
    ]) {
      await next();
      if (stepwise.hasFailed()) failsAt = 0;
      counts.push(stepwise.items().length);
    }
    expect(counts).toEqual([50, 60, 60, 60, 65, 65, 65]);
    expect(asked).toEqual([1, 2, 2, 3]);
    expect(new Set(stepwise.items()).size).toBe(65);
  });
});
