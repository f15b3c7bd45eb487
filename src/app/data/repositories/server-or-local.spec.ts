import { TestBed } from '@angular/core/testing';
import { type Reading, reshaped } from '@app/core/records/reading';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { issueFake } from '@app/models/issue.fake';
import { AgreementsRepository } from './agreements.repository';
import { ClientsRepository } from './clients.repository';
import { HistoryEventsRepository } from './history-events.repository';
import { IssuesRepository } from './issues.repository';
import { MaintenanceEntitiesRepository } from './maintenance-entities.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';
import { ServicesRepository } from './services.repository';

const collection = (...items: unknown[]) => ({ collection: items, totalCount: items.length, totalPages: 1 });
const records = (...items: unknown[]) => ({ records: items, totalCount: items.length, totalPages: 1 });

describe('Reading on a weak signal', () => {
  let world: ServerAndCopiesFake;
  let speak: () => void;

  const beSilent = () => void (world.silence = new Promise((resolve) => (speak = resolve)));
  const issues = () => TestBed.inject(IssuesRepository);
  const agreements = () => TestBed.inject(AgreementsRepository);

  /** What a read has answered so far, while the clock runs on. */
  function follow<T>(read: Promise<T>): { answer?: T } {
    const followed: { answer?: T } = {};
    void read.then((answer) => (followed.answer = answer));
    return followed;
  }
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  });
  afterEach(() => vi.useRealTimers());

  it('answers with the phone’s copy after three seconds, and later with what the server says', async () => {
    world.answer = collection(issueFake(1));
    await issues().getIssues({ page: 1 });

    world.answer = collection(issueFake(1, { title: 'New' }));
    beSilent();
    const read = follow(issues().getIssues({ page: 1 }));
    await pass(2900);
    expect(read.answer).toBeUndefined();
    await pass(100);
    const copy = { value: collection({ sequential_id: 1 }), isCopy: true };
    await vi.waitFor(() => expect(read.answer).toMatchObject(copy));

    speak();
    expect(await read.answer!.later).toEqual(world.answer);
    const stored = await world.offline(() => issues().getIssues({ page: 1 }));
    expect(stored).toMatchObject({ value: collection({ title: 'New' }), isCopy: true, later: undefined });
  });

  it('loses its patience with a silent server until that speaks again', async () => {
    world.answer = collection(issueFake(1));
    await issues().getIssues({ page: 1 });
    const isAnsweredAfter = async (milliseconds: number) => {
      const read = follow(issues().getIssues({ page: 1 }));
      await pass(milliseconds);
      const seen = vi.waitFor(() => expect(read.answer).toBeDefined(), { timeout: 500 });
      return seen.then(
        () => true,
        () => false,
      );
    };
    beSilent();
    expect([await isAnsweredAfter(3000), await isAnsweredAfter(300)]).toEqual([true, true]);
    speak();
    await issues().getIssues({ page: 1 });
    beSilent();
    expect(await isAnsweredAfter(300)).toBe(false);
  });

  it('says of a copy that it is one, also in another shape', async () => {
    const agreement = { id: 110, sequentialId: 10, active: true, title: 'Support', billingStatus: 'none' };
    world.answer = collection(agreement);
    await agreements().getAgreements({ page: 1 });
    world.answer = { companies: records({ id: 105, sequentialId: 5, name: 'Acme' }), contacts: records() };
    await TestBed.inject(ClientsRepository).getClientsFirstPage();

    beSilent();
    const list = follow(agreements().getAgreements({ page: 1 }));
    const clients = follow(TestBed.inject(ClientsRepository).getClientsFirstPage());
    await pass(3000);
    await vi.waitFor(() => expect([list.answer, clients.answer]).not.toContain(undefined));
    const readings: Reading<unknown>[] = [
      list.answer!,
      clients.answer!,
      reshaped(clients.answer!, ({ companies }) => companies),
    ];
    expect(readings.map(({ value, isCopy }) => [!!value, isCopy])).toEqual(Array(3).fill([true, true]));

    world.isFailing = true;
    speak();
    for (const { later } of readings) expect(await later).toBeUndefined();
  });

  it('shows the comments that the phone has, until the server’s come', async () => {
    const event = (id: number) => ({
      ...{ id, type: 'AddCommentEvent', content: '', isPublic: true },
      createdAt: new Date(id).toISOString(),
    });
    const repository = TestBed.inject(HistoryEventsRepository);
    repository.initializeCollectionForIssue(7);
    let shown: object = {};
    repository.collectionChangedObservables$.get(7)!.subscribe((state) => (shown = state));
    world.answer = { historyEvents: [event(2), event(1)], isLastPage: true };
    await repository.loadHistoryEvents(7);

    repository.initializeCollectionForIssue(7);
    world.answer = { historyEvents: [event(3), event(2)], isLastPage: false, fromDate: 'older' };
    beSilent();
    const read = follow(repository.loadHistoryEvents(7));
    await pass(3000);
    await vi.waitFor(() => expect(read.answer).toBe(true));
    expect(shown).toMatchObject({ collection: [{ id: 2 }, { id: 1 }], showsStoredCopy: true });
    speak();
    await vi.waitFor(() => expect(shown).toMatchObject({ showsStoredCopy: false }));
    // Below the server's page the older ones stay, where the agent may be reading.
    expect(shown).toMatchObject({ collection: [{ id: 3 }, { id: 2 }, { id: 1 }], nextPageFromDate: 'older' });
  });

  it('waits for the server where the copy has nothing to say', async () => {
    world.answer = collection(issueFake(1));
    await issues().getIssues({ page: 1 });
    world.answer = { companies: records({ id: 105, sequentialId: 5, name: 'Acme' }), contacts: records() };
    await TestBed.inject(ClientsRepository).getClientsFirstPage();
    world.answer = records({ id: 108, sequentialId: 8, name: 'Site', company: { sequentialId: 5 } });
    const ofCompany = () =>
      TestBed.inject(MaintenanceEntitiesRepository).getMaintenanceEntities({ page: 1 }, 105);
    await ofCompany();
    beSilent();
    const aims = follow(ofCompany());
    const reads = [
      follow(issues().getIssues({ page: 1, filters: { status: ['open'] } })),
      follow(issues().getNestedIssues(9, 1)),
      follow(agreements().getAgreements({ page: 1, search_string: '' })),
    ];
    const [some, none] = [1, 0].map((count) =>
      follow(TestBed.inject(ServicesRepository).getIssueServices(9, count)),
    );
    // The main list has nothing better to offer than all tickets.
    const params = { page: 1, filters: { status: ['open'] } };
    const all = follow(issues().getIssues(params, { offersAll: true }));
    await pass(10_000);
    expect([...reads, some]).toEqual([{}, {}, {}, {}]);
    await vi.waitFor(() => expect(all.answer).toMatchObject({ value: { totalCount: 1 }, isCopy: true }));
    // The copy knows whose aims they are.
    await vi.waitFor(() => expect(aims.answer).toMatchObject({ value: { totalCount: 1 }, isCopy: true }));
    // The ticket says that it has no services, and the phone may say so too.
    await vi.waitFor(() => expect(none.answer).toMatchObject({ value: [] }));

    // Nor is the next agent told of what the phone has.
    const read = follow(issues().getIssue(1));
    TestBed.inject(SignedInSession).renew();
    await pass(10_000);
    expect(read).toEqual({});
  });
});
