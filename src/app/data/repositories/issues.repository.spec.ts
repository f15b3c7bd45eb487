import { TestBed } from '@angular/core/testing';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { StatusTransitionFormsDbSource } from '@app/data/db-sources/status-transition-forms.db-source';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import { CompaniesRepository } from './companies.repository';
import { IssuesRepository } from './issues.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';
import { StatusesRepository } from './statuses.repository';

describe('IssuesRepository', () => {
  let world: ServerAndCopiesFake;
  let repository: IssuesRepository;

  const list = (...collection: unknown[]) => ({ collection, totalCount: collection.length, totalPages: 1 });

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
    repository = TestBed.inject(IssuesRepository);
  });

  it('pages the stored tickets, newest first, whatever the list asks for', async () => {
    world.answer = list(...Array.from({ length: 45 }, (_, index) => issueFake(index + 1)));
    await repository.getIssues({});
    const page = (number: number) => repository.getIssues({ page: number, search: 'x', sort_by: 'id asc' });
    const [{ value: first }, { value: third }] = await world.offline(() => Promise.all([page(0), page(3)]));
    expect(first).toMatchObject({ totalCount: 45, totalPages: 3 });
    expect(first!.collection.map((issue) => issue.sequential_id).slice(0, 2)).toEqual([45, 44]);
    expect([first?.collection.length, third?.collection.length]).toEqual([20, 5]);
  });

  it('knows without a network which clients have no tickets', async () => {
    const companies = TestBed.inject(CompaniesRepository);
    world.answer = list();
    await companies.getCompanyIssues(5, 1);
    const answers = await world.offline(() =>
      Promise.all([5, 6].map((number) => companies.getCompanyIssues(number, 1))),
    );
    expect(answers.map(({ value }) => value === undefined)).toEqual([false, true]);
  });

  it('serves an answer that was asked for ahead once, and only the agent who asked', async () => {
    world.answer = list(issueFake(1));
    const asked = () => world.requests.length;
    repository.askAhead({ page: 1 });
    expect((await repository.getIssues({ page: 1 })).value).toEqual(world.answer);
    expect(asked()).toBe(1);
    await repository.getIssues({ page: 1 });
    expect(asked()).toBe(2);

    repository.askAhead({ page: 1 });
    await repository.getIssues({ page: 2 });
    expect(asked()).toBe(4);

    repository.askAhead({ page: 1 });
    TestBed.inject(SignedInSession).renew();
    await repository.getIssues({ page: 1 });
    expect(asked()).toBe(6);
  });

  it('stores changes that the server accepted, and no others', async () => {
    world.answer = issueFake(7);
    await repository.getIssue(7);
    world.answer = issueFake(7, { title: 'New' });
    await repository.updateTitle(7, 'New');
    world.answer = { success: true };
    await repository.updateDescription(7, 'Sent');
    world.answer = { coexecutors: [{ id: 2, user: { id: 5 } }] };
    await repository.createCoexecutor(7, {});
    world.answer = { errors: { user: ['is busy'] } };
    await repository.createCoexecutor(7, {});
    world.answer = { alreadyExecuted: true };
    expect(await repository.updateCustomParameters(7, {})).toMatchObject({ kind: 'done' });
    world.isFailing = true;
    expect(await repository.joinToObservers(7)).toEqual({ kind: 'failed', status: 500 });

    expect(await world.offline(() => repository.updateTitle(7, 'Offline'))).toEqual({ kind: 'offline' });
    expect(await world.offline(() => repository.getIssue(7))).toMatchObject({
      title: 'New',
      description: 'Sent',
      coexecutors: [{ id: 2, user: { id: 5 } }],
    });
    expect(world.errors).toEqual([]);
  });

  it.each<[string, unknown, unknown]>([
    ['refused', { errors: { title: ['is taken'] } }, { title: ['is taken'] }],
    ['lost', '<html>Pay for Wi-Fi</html>', 'unanswered'],
    ['lost', {}, 'unanswered'],
  ])('takes a change for %s that is answered without the ticket', async (kind, answer, told) => {
    const changed: unknown[] = [];
    TestBed.inject(RecordChanges).all$.subscribe((change) => changed.push(change));
    world.answer = answer;
    expect(await repository.updateTitle(7, 'New')).toMatchObject({ kind });
    expect(await repository.updateObservers(7, {})).toMatchObject({ kind });
    expect(await repository.updateDescription(7, 'New')).toMatchObject({ kind });
    expect(await repository.getIssue(7)).toBeUndefined();
    expect([world.refusals, changed]).toEqual([[told, told, told], []]);
  });

  it('lists a ticket as it was changed while the list was on its way, and stores no older one', async () => {
    let arrive!: () => void;
    const page = list(issueFake(7), issueFake(8));
    const onItsWay = new Promise<typeof page>((resolve) => (arrive = () => resolve(page)));
    vi.spyOn(TestBed.inject(IssuesApiSource), 'getIssues').mockReturnValueOnce(onItsWay as never);
    const late = repository.getIssues({});
    world.answer = issueFake(7, { title: 'New' });
    await repository.updateTitle(7, 'New');
    arrive();
    const titles = ({ value }: Reading<{ collection: Issue[] }>) =>
      value?.collection.map(({ title }) => title).sort();
    expect(titles(await late)).toEqual(['New', 'Ticket 8']);
    expect(titles(await world.offline(() => repository.getIssues({})))).toEqual(['New', 'Ticket 8']);
  });

  it('stores no older ticket over one that is just being stored', async () => {
    let arrive!: () => void;
    const onItsWay = new Promise((resolve) => (arrive = () => resolve(list(issueFake(7)))));
    vi.spyOn(TestBed.inject(IssuesApiSource), 'getIssues').mockReturnValueOnce(onItsWay as never);
    const late = repository.getIssues({});
    const dbSource = TestBed.inject(IssuesDbSource);
    const saveIssue = dbSource.saveIssue.bind(dbSource);
    vi.spyOn(dbSource, 'saveIssue').mockImplementation(async (issue) => {
      const stored = saveIssue(issue);
      arrive();
      await late;
      return stored;
    });
    world.answer = issueFake(7, { title: 'New' });
    await repository.updateTitle(7, 'New');
    expect((await repository.getStoredIssue(7))?.title).toBe('New');
  });

  it('knows both of two changes that were on their way at once, whichever is answered first', async () => {
    let arrive!: () => void;
    const answer = issueFake(7, { title: 'New' });
    const onItsWay = new Promise((resolve) => (arrive = () => resolve(answer)));
    vi.spyOn(TestBed.inject(IssuesApiSource), 'updateTitle').mockReturnValueOnce(onItsWay as never);
    const late = repository.updateTitle(7, 'New');
    world.answer = issueFake(7, { title: 'New', priority_id: 2 });
    await repository.updatePriority(7, 2);
    arrive();
    await late;
    await vi.waitFor(async () =>
      expect([TestBed.inject(SeenRecords).get('issue', 7), await repository.getStoredIssue(7)]).toMatchObject(
        [
          { title: 'New', priority_id: 2 },
          { title: 'New', priority_id: 2 },
        ],
      ),
    );
  });

  it('tells every screen what a change made of the ticket, also when its answer names a part only', async () => {
    const titles: (string | undefined)[] = [];
    const changes = TestBed.inject(RecordChanges);
    world.answer = list(issueFake(7, { parameters: [{ code: 'a' }] as Issue['parameters'] }));
    await repository.getIssues({});
    let latest: Issue | undefined;
    changes.of('issue').subscribe(({ record }) => titles.push((latest = record)?.title));

    world.answer = issueFake(7, { title: 'New', parameters: [] });
    await repository.updateTitle(7, 'New');
    world.answer = { success: true };
    await repository.updateDescription(7, 'Text');
    expect(titles).toEqual(['New', 'New']);
    expect(latest).toMatchObject({ title: 'New', description: 'Text', parameters: [{ code: 'a' }] });
  });

  it('gives the answer even when the copy can’t hold it, and stores nothing for the next agent', async () => {
    world.answer = list(issueFake(1, { type: undefined }), issueFake(2));
    expect((await repository.getIssues({})).value).toEqual(world.answer);

    world.answer = issueFake(3);
    const answer = repository.getIssue(3);
    TestBed.inject(SignedInSession).renew();
    await answer;
    expect(await world.offline(() => repository.getIssues({}))).toMatchObject({
      value: { collection: [{ sequential_id: 2 }] },
    });
    expect(world.errors).toHaveLength(1);
  });

  it('offers offline the statuses whose forms were preloaded', async () => {
    const status = { id: 5, sequentialId: 50, code: 'done', name: 'Done', color: '#000' };
    const rules = { commentRequired: true, buttonName: 'Finish', keepDeadline: false };
    const parameter = (code: string, value: string, required = false) =>
      ({ code, value, required }) as Issue['parameters'][number];
    const parameters = [parameter('way_in', 'By the gate', true), parameter('key', 'None')];
    await TestBed.inject(StatusTransitionFormsDbSource).replaceTransitionForms(7, [
      { status: { ...status, ...rules }, issueSequentialId: 7, parameters, timeEntryRequired: true },
    ]);
    const statuses = TestBed.inject(StatusesRepository);
    expect((await world.offline(() => statuses.getStatuses(7))).value).toEqual([
      {
        ...{ id: 5, sequential_id: 50, code: 'done', name: 'Done', color: '#000' },
        ...{ comment_required: true, button_name: 'Finish', keep_deadline: false },
      },
    ]);
    expect(await statuses.getLocalForm(7, 50)).toMatchObject({
      time_entry_required: true,
      assignee_required: false,
      parameters,
    });
    expect(await statuses.getLocalForm(7, 5)).toBeUndefined();

    // Changed by somebody since the forms were preloaded, which sending the old value would undo.
    world.answer = list(issueFake(7, { parameters: [parameter('way_in', 'Through the yard')] }));
    await repository.getIssues({});
    expect((await statuses.getLocalForm(7, 50))?.parameters).toMatchObject([
      parameter('way_in', 'Through the yard', true),
      parameter('key', 'None'),
    ]);
  });
});
