import { TestBed } from '@angular/core/testing';
import { RecordChanges } from '@app/core/records/record-changes';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import type { PagedCollection } from '@app/models/paged';
import type { ListAnswer } from './list-answer';
import { PagedList } from './paged-list';
import { PickerRows, STEP } from './picker-rows';

interface Row {
  id: number;
  name?: string;
}

describe('PagedList', () => {
  let answers: ((page: ListAnswer<Row>) => void)[];
  let asked: number[];
  let searched: string;
  let list: PagedList<Row>;

  const rows = (...ids: number[]) => ({
    collection: ids.map((id) => ({ id })),
    totalCount: 5,
    totalPages: 3,
  });
  const ids = () => list.items().map(({ id }) => id);
  const finish = (server: number[], id: number) => {
    list.update({ id, name: 'finished' });
    return server.splice(server.indexOf(id), 1);
  };
  const load = async (work: Promise<unknown>, answer: ListAnswer<Row>) => {
    answers.at(-1)!(answer);
    await work;
  };

  beforeEach(() => {
    answers = [];
    asked = [];
    searched = '';
    const loadPage = (page: number) => {
      asked.push(page);
      return new Promise<ListAnswer<Row>>((resolve) => answers.push(resolve));
    };
    list = new PagedList<Row>(loadPage, { by: () => searched });
  });

  it('joins pages by id and stops at the last one', async () => {
    await load(list.reload(), rows(1, 2));
    await load(list.loadMore(), rows(2, 3));
    await load(list.loadMore(), rows(4, 5));
    await list.loadMore();
    expect(ids()).toEqual([1, 2, 3, 4, 5]);
    expect(asked).toEqual([1, 2, 3]);
  });

  it('keeps no rows of a former search when the new one fails', async () => {
    await load(list.reload(), rows(1));
    searched = 'pump';
    await load(list.reload(), undefined);
    expect([ids(), list.failedPage(), list.isEmpty()]).toEqual([[], 1, false]);
    await load(list.retry(), rows(2));
    await load(list.reload(), undefined);
    expect([ids(), list.failedPage()]).toEqual([[2], 1]);
  });

  it('lets no page of a new search follow the rows of a former one, though nobody has loaded anew', async () => {
    await load(list.reload(), rows(1, 2));
    searched = 'pump';
    await load(list.loadMore(), rows(3));
    expect([ids(), asked]).toEqual([[3], [1, 1]]);
  });

  it('takes an error of its loader for a failed load, and reports it', async () => {
    const report = vi.spyOn(globalThis, 'reportError').mockReturnValue();
    const broken = new PagedList<Row>(() => Promise.reject(new Error('The table is damaged')));
    await broken.reload();
    expect(broken.hasFailed()).toBe(true);
    expect(report).toHaveBeenCalledOnce();
  });

  it('keeps what was changed in a row while the page was on its way', async () => {
    await load(list.reload(), rows(1, 2));
    const reload = list.reload();
    list.update({ id: 2, name: 'changed' });
    await load(reload, rows(1, 2));
    expect(list.items()).toEqual([{ id: 1 }, { id: 2, name: 'changed' }]);
  });

  it('keeps rows and page when a load fails, and tries the same page again', async () => {
    await load(list.reload(), rows(1));
    await load(list.loadMore(), undefined);
    expect([ids(), list.hasFailed(), list.isEmpty()]).toEqual([[1], true, false]);

    await load(list.loadMore(), rows(2));
    expect([ids(), list.hasFailed(), asked]).toEqual([[1, 2], false, [1, 2, 2]]);
  });

  it('asks again for the first page when that failed, however many there are', async () => {
    await load(list.reload(), rows(1));
    await load(list.reload(), undefined);
    await load(list.loadMore(), rows(2));
    expect([ids(), asked]).toEqual([[2], [1, 1, 1]]);
  });

  it('looks for news without losing the agent’s place, and draws nothing anew that is the same', async () => {
    await load(list.reload(), rows(1, 2));
    await load(list.loadMore(), rows(3, 4));
    const before = list.items();
    const refresh = async (...pages: (PagedCollection<Row> | undefined)[]) => {
      asked = [];
      const refreshing = list.refresh();
      for (const [i, page] of pages.entries()) {
        await vi.waitFor(() => expect(asked).toHaveLength(i + 1));
        answers.at(-1)!(page);
      }
      await refreshing;
      return [ids(), asked, list.state().page];
    };

    expect(await refresh(rows(1, 2))).toEqual([[1, 2, 3, 4], [1], 2]);
    expect(list.items().every((row, i) => row === before[i])).toBe(true);
    expect(await refresh(rows(0, 1), rows(2, 3))).toEqual([[0, 1, 2, 3], [1, 2], 2]);
    expect(await refresh(rows(5, 6), undefined)).toEqual([[0, 1, 2, 3], [1, 2], 2]);
    void list.loadMore();
    expect(await refresh(rows(0, 1))).toEqual([[0, 1, 2, 3], [1], 2]);
    await load(list.loadMore(), undefined);
    expect(await refresh(rows(0, 1))).toEqual([[0, 1, 2, 3], [1], 2]);
    expect([list.hasFailed(), list.isLoading()]).toEqual([false, false]);

    const shrunk = (...left: number[]) => ({ ...rows(...left), totalCount: left.length, totalPages: 2 });
    expect(await refresh({ ...shrunk(0, 1, 2), collection: [{ id: 0 }, { id: 1 }] }, rows(2))).toEqual([
      [0, 1, 2],
      [1, 2],
      2,
    ]);
    expect(await refresh({ ...shrunk(), totalPages: 0 })).toEqual([[], [1], 1]);
  });

  it.each([
    ['all rows', () => list.refresh({ isThorough: true })],
    ['a row', () => list.loadLatest(3)],
  ])('shows on request what others have made of %s, on whichever page', async (_, look) => {
    await load(list.reload(), rows(1, 2));
    await load(list.loadMore(), rows(3, 4));
    const looking = look();
    answers.at(-1)!(rows(1, 2));
    await vi.waitFor(() => expect(asked).toEqual([1, 2, 1, 2]));
    answers.at(-1)!({ ...rows(), collection: [{ id: 3, name: 'theirs' }, { id: 4 }] });
    await looking;
    expect(list.items()[2]).toEqual({ id: 3, name: 'theirs' });
  });

  it('finds what is new although the agent scrolls on meanwhile', async () => {
    await load(list.reload(), rows(1, 2));
    const refresh = list.refresh();
    await list.loadMore();
    answers[1](rows(0, 1));
    await refresh;
    expect([ids(), asked]).toEqual([
      [0, 1],
      [1, 1],
    ]);
    expect(list.openEnd()).toBeDefined();
  });

  it('drops an answer that a newer load has overtaken', async () => {
    const slow = list.reload();
    const fast = list.reload();
    answers[1](rows(2));
    answers[0](rows(1));
    await Promise.all([slow, fast]);
    expect(ids()).toEqual([2]);
  });

  it('keeps its own changes when a page comes that doesn’t know them', async () => {
    await load(list.reload(), rows(1, 2));
    const reload = list.reload();
    list.remove(1);
    list.update({ id: 2, name: 'new' });
    await load(reload, rows(1, 2));
    expect(list.items()).toEqual([{ id: 2, name: 'new' }]);
  });

  it.each(['reload', 'refresh'] as const)('keeps a record that was made during a %s', async (way) => {
    await load(list.reload(), rows(1, 2));
    const loading = list[way]();
    list.add({ id: 3 });
    answers[1](rows(1, 2));
    await loading;
    expect(ids()).toEqual([3, 1, 2]);
    answers[2](rows(3, 1));
    await vi.waitFor(() => expect(ids()).toEqual([3, 1]));
  });

  it('says that there is nothing only after such an answer', async () => {
    await load(list.reload(), undefined);
    expect(list.isEmpty()).toBe(false);
    await load(list.reload(), { collection: [], totalCount: 0, totalPages: 1 });
    expect(list.isEmpty()).toBe(true);
  });

  it('shows the phone’s copy until the server’s own page comes', async () => {
    let answerLate!: (page: PagedCollection<Row>) => void;
    const later = new Promise<PagedCollection<Row>>((resolve) => (answerLate = resolve));
    await load(list.reload(), { value: rows(1), isCopy: true, later });
    expect([ids(), list.showsStoredCopy()]).toEqual([[1], true]);
    answerLate(rows(2));
    await vi.waitFor(() => expect([ids(), list.showsStoredCopy()]).toEqual([[2], false]));
  });

  it('keeps a record that was made beside the phone’s copy, which the server’s late page lacks', async () => {
    let answerLate!: (page: PagedCollection<Row>) => void;
    const later = new Promise<PagedCollection<Row>>((resolve) => (answerLate = resolve));
    await load(list.reload(), { value: rows(1), isCopy: true, later });
    list.add({ id: 3 });
    answerLate(rows(1));
    await later;
    expect(ids()).toEqual([3, 1]);
    answers[1](rows(3, 2));
    await vi.waitFor(() => expect([ids(), list.showsStoredCopy()]).toEqual([[3, 2], false]));
  });

  it('gives way to the server’s rows as far as the agent has come in the phone’s copy', async () => {
    await load(list.reload(), { value: rows(1, 2), isCopy: true });
    await load(list.loadMore(), { value: rows(3, 4), isCopy: true });
    await load(list.refresh(), undefined);
    expect([ids(), list.showsStoredCopy(), list.isLoading()]).toEqual([[1, 2, 3, 4], true, false]);

    const refresh = list.refresh();
    answers.at(-1)!(rows(1, 2));
    await vi.waitFor(() => expect(asked.at(-1)).toBe(2));
    await load(refresh, rows(5, 3));
    expect([ids(), list.showsStoredCopy(), list.state().page]).toEqual([[1, 2, 5, 3], false, 2]);
  });

  it.each<[string, ListAnswer<Row>]>([
    ['late', { value: rows(3, 4), isCopy: true, later: Promise.resolve(rows(7, 8)) }],
    ['prompt', rows(7, 8)],
  ])('lets no %s page of the server follow rows of the phone’s copy', async (_, next) => {
    await load(list.reload(), { value: rows(1, 2), isCopy: true });
    void list.loadMore();
    answers.at(-1)!(next);
    for (const [i, page] of [rows(5, 6), rows(7, 8)].entries()) {
      await vi.waitFor(() => expect(asked).toEqual([1, 2, 1, 2].slice(0, 3 + i)));
      answers.at(-1)!(page);
    }
    await vi.waitFor(() => expect([ids(), list.showsStoredCopy()]).toEqual([[5, 6, 7, 8], false]));
  });

  it.each<[string, ListAnswer<Row>, number[] | 'failed']>([
    ['records', { records: [{ id: 1 }], totalCount: 1, totalPages: 1 }, [1]],
    ['a whole list', [{ id: 1 }, { id: 2 }], [1, 2]],
    ['a reading', { value: [{ id: 3 }], isCopy: false }, [3]],
    ['a reading that brought nothing', { value: undefined, isCopy: false }, 'failed'],
    ['nothing', undefined, 'failed'],
    ['a page of another server', '<html>' as unknown as Row[], 'failed'],
  ])('takes %s', async (_, answer, expected) => {
    const taker = new PagedList<Row>(async () => answer);
    await taker.reload();
    expect(taker.hasFailed() ? 'failed' : taker.items().map(({ id }) => id)).toEqual(expected);
  });

  it('follows what is changed on the phone, also while a page is on its way', async () => {
    TestBed.configureTestingModule({});
    const changes = TestBed.inject(RecordChanges);
    const tickets = TestBed.runInInjectionContext(
      () =>
        new PagedList<Issue>(
          (page) => {
            asked.push(page);
            return new Promise((resolve) => answers.push(resolve as (typeof answers)[number]));
          },
          { kind: 'issue', isVisible: ({ title }) => title !== 'Secret' },
        ),
    );
    const page = (...numbers: number[]) => ({
      ...{ collection: numbers.map((number) => issueFake(number)), totalCount: 5, totalPages: 3 },
    });
    const titles = () => tickets.items().map(({ title }) => title);
    const change = (number: number, title: string) => changes.changed('issue', issueFake(number, { title }));

    const loading = tickets.reload();
    change(2, 'Renamed');
    await load(loading, page(1, 2, 3));
    expect(titles()).toEqual(['Ticket 1', 'Renamed', 'Ticket 3']);
    change(1, 'Changed');
    change(3, 'Secret');
    expect([titles(), tickets.state().totalCount]).toEqual([['Changed', 'Renamed'], 4]);
  });

  it.each<[string, (server: number[]) => void, number[]]>([
    [
      'the agent finishes some',
      (server) => [2, 3].forEach((id) => finish(server, id)),
      [1, 2, 3, 4, 5, 6, 7, 8],
    ],
    ['a colleague takes some away', (server) => server.splice(0, 3), [1, 2, 3, 4, 5, 6, 7, 8]],
    ['one changes its place', (server) => server.push(...finish(server, 2)), [1, 2, 3, 4, 5, 6, 7, 8]],
    ['one comes up from below', (server) => server.unshift(...server.splice(6, 1)), [1, 2, 3, 4, 5, 7, 6, 8]],
  ])('has shown every match at its end, in its place, when %s meanwhile', async (_, happen, expected) => {
    const server = [1, 2, 3, 4, 5, 6, 7, 8];
    let isFailing = false;
    list = new PagedList<Row>(async (page) => {
      asked.push(page);
      if (isFailing && asked.length > 3) return undefined;
      const collection = server.slice(page * 2 - 2, page * 2).map((id) => ({ id, name: 'open' }));
      return { collection, totalCount: server.length, totalPages: Math.ceil(server.length / 2) };
    });
    await list.reload();
    list.update({ id: 1, name: 'open' });
    await list.loadMore();
    expect(asked).toEqual([1, 2]);
    happen(server);
    isFailing = true;
    await list.loadMore();
    isFailing = false;
    while (list.hasMore()) await list.loadMore();
    expect(ids()).toEqual(expected);
  });

  it('hands long pages on in steps, and asks for the next one when they are used up', async () => {
    const pages = [STEP + 10, 0, 5];
    let failsAt = 2;
    const stepwise = new PickerRows(async (page) => {
      asked.push(page);
      if (page === failsAt) return undefined;
      const collection = Array.from({ length: pages[page - 1] }, (_, row) => `${page}.${row}`);
      return { collection, totalCount: 65, totalPages: 3 };
    });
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
