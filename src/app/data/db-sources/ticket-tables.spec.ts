import { TestBed } from '@angular/core/testing';
import type { HistoryEvent } from '@app/models/history-event';
import { issueFake } from '@app/models/issue.fake';
import type { IssueService } from '@app/models/issue-service';
import type { TimeEntry } from '@app/models/time-entry';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { SqlService } from '@app/core/database/sql.service';
import { EquipmentsDbSource } from './equipments.db-source';
import { HistoryEventsDbSource } from './history-events.db-source';
import { IssueAssigneesDbSource } from './issue-assignees.db-source';
import { IssueEquipmentsDbSource } from './issue-equipments.db-source';
import { IssuesDbSource } from './issues.db-source';
import { treeWith, objectWith } from './json-conditions';
import { ServicesDbSource } from './services.db-source';
import { StatusTransitionFormsDbSource } from './status-transition-forms.db-source';
import { TimeEntriesDbSource } from './time-entries.db-source';

const event = (id: number, fields: Partial<HistoryEvent> = {}): HistoryEvent => ({
  id,
  type: 'AddCommentEvent',
  content: `Comment ${id}`,
  createdAt: '2026-01-01T10:00:00+03:00',
  isPublic: true,
  ...fields,
});
const line = (sequential_id: number, issue_sequential_id: number, quantity = 1): IssueService => ({
  sequential_id,
  issue_sequential_id,
  quantity,
  discount: 0,
  total: 1234.56,
  total_nds: 1481.47,
  nds: 20,
  comment: '',
  unit: 'h',
  can_edit_service: true,
  service: { id: 1, name: 'Work', price: 10, nds: 20, unit: 'h' },
});
const entry = (id: number, logged_at: string, comment = ''): TimeEntry => ({
  id,
  issue_id: 1007,
  issue_sequential_id: 7,
  spent_time: 0.5,
  comment,
  logged_at,
  parameters: [],
});

describe('ticket tables', () => {
  let errors: string[];
  const issues = () => TestBed.inject(IssuesDbSource);
  const titles = async () => (await issues().getIssuesWithCount())[0].map(({ title }) => title);

  beforeEach(async () => {
    errors = [];
    TestBed.configureTestingModule({
      providers: databaseInMemory(undefined, (error) => errors.push(String(error))),
    });
    await TestBed.inject(SqlService).openDbConnection(1);
  });

  it('give back a ticket as it came', async () => {
    const issue = issueFake(7, {
      spent_time_total: 1.5,
      is_overdue: true,
      address_coordinates: [55.75, 37.6],
      parent: { sequential_id: 3 },
      repeated_to_issue: { sequential_id: 9 },
    });
    await issues().saveIssue(issue);
    expect(await issues().getIssue(7)).toMatchObject(issue);
    expect(await issues().getIssue(1007)).toBeUndefined();
  });

  it('take the new version of a ticket or keep the old, as the list asks', async () => {
    await issues().saveIssues([issueFake(1), issueFake(2)], true);
    await issues().saveIssues([], true);
    await issues().saveIssues([issueFake(2, { title: 'newer' }), issueFake(3)], false);
    expect(await titles()).toEqual(['Ticket 3', 'Ticket 2', 'Ticket 1']);
    await issues().saveIssues([issueFake(2, { title: 'newer', id: 55 })], true);
    expect(await titles()).toEqual(['Ticket 3', 'newer', 'Ticket 1']);
  });

  it('end with the latest of what was stored, changed and removed while they were busy', async () => {
    await issues().saveIssue(issueFake(1));
    const busy = TestBed.inject(SqlService).transaction((manager) => manager.query('SELECT 1'));
    await Promise.all([
      busy,
      issues().saveIssue(issueFake(1, { title: 'older' })),
      issues().saveIssue(issueFake(2)),
      issues().updateIssue(1, { title: 'newer' }),
      issues().removeIssue(2),
    ]);
    expect(await titles()).toEqual(['newer']);
  });

  it('keep the rest of a list when one record lacks what its table demands', async () => {
    await issues().saveIssue(issueFake(1, { title: 'older' }));
    const untyped = issueFake(1, { type: undefined });
    await issues().saveIssues([untyped, issueFake(2, { planned_reaction_at: null })], true);
    expect(await titles()).toEqual(['Ticket 2', 'older']);
    expect((await issues().getIssue(2))?.planned_reaction_at).toBeNull();

    const history = TestBed.inject(HistoryEventsDbSource);
    await history.addHistoryEvents(7, [event(1), event(2, { type: 'ChangeStatusEvent' }), event(3)]);
    expect((await history.getHistoryEvents(7))?.map(({ id }) => id)).toEqual([1, 3]);
    // Only some kinds of events are kept, which is nothing to report.
    expect(errors).toEqual(["Error: issues can't hold a record for its type"]);
  });

  it('keep a record without the text, figure or list that its table demands', async () => {
    await issues().saveIssue(issueFake(7, { description: null, coexecutors: undefined }));
    expect(await issues().getIssue(7)).toMatchObject({ description: '', coexecutors: [] });
    const times = TestBed.inject(TimeEntriesDbSource);
    await times.saveIssueTimeEntries(7, [{ ...entry(1, '2026-01-01'), comment: null }]);
    expect(await times.getIssueTimeEntries(7)).toMatchObject([{ comment: '' }]);
    const equipments = TestBed.inject(EquipmentsDbSource);
    await equipments.saveEquipment({ id: 1, sequentialId: 101, displayName: 'Pump', comment: null });
    expect(await equipments.getEquipment(101)).toMatchObject({ comment: '' });
    const services = TestBed.inject(ServicesDbSource);
    await services.saveIssueServices(7, [{ ...line(1, 7), discount: undefined, nds: null }]);
    expect(await services.getIssueServices(7)).toMatchObject([{ discount: 0, nds: 0 }]);
  });

  it('page in SQL and look into the JSON of tickets', async () => {
    const pump = { id: 90, sequential_id: 9, display_name: 'Pump' };
    const equipments = [{ id: 80, sequential_id: 8, display_name: 'Boiler', children: [pump] }];
    const all = Array.from({ length: 120 }, (_, index) =>
      issueFake(index + 1, {
        parent: index % 2 ? { sequential_id: 500 } : null,
        equipments: index ? null : equipments,
      }),
    );
    await issues().saveIssues(all, true);
    const [page, count] = await issues().getIssuesWithCount({
      where: { parent: objectWith('sequential_id', 500) },
      order: { id: 'DESC' },
      skip: 20,
      take: 2,
    });
    expect([page.map(({ sequential_id }) => sequential_id), count]).toEqual([[80, 78], 60]);
    expect(await issues().getNestedIssuesCount(500)).toBe(60);
    expect(await issues().getNestedIssuesCount(501)).toBe(0);
    expect(
      (await issues().getIssuesWithCount({ where: { equipments: treeWith('sequential_id', 9) } }))[1],
    ).toBe(1);
  });

  it('change single values of a stored ticket', async () => {
    await issues().saveIssue(issueFake(7, { spent_time_total: 2 }));
    const equipments = TestBed.inject(IssueEquipmentsDbSource);
    const pump = [{ id: 1, sequential_id: 2, display_name: 'Pump' }];
    await issues().updateIssue(7, { description: `it's done`, coexecutors: [{ user: { id: 4 } }] });
    await equipments.saveEquipmentsToIssue(7, pump);
    await equipments.saveEquipmentsToIssue(8, pump);

    expect(await issues().getIssue(7)).toMatchObject({
      spent_time_total: 2,
      description: `it's done`,
      coexecutors: [{ user: { id: 4 } }],
    });
    expect(await equipments.getIssueEquipments(7)).toEqual(pump);
    expect(await equipments.getIssueEquipments(8)).toEqual([]);
  });

  it('replace or extend what belongs to a ticket', async () => {
    const history = TestBed.inject(HistoryEventsDbSource);
    const historyIds = async () => (await history.getHistoryEvents(7))?.map(({ id }) => id);
    await history.addHistoryEvents(7, [event(1), event(2)]);
    await history.addHistoryEvents(7, [event(2, { content: 'edited' }), event(3)]);
    expect(await historyIds()).toEqual([1, 2, 3]);
    await history.replaceIssueHistoryEvents(7, [event(3)]);
    expect(await historyIds()).toEqual([3]);
    await history.replaceIssueHistoryEvents(7, []);
    expect(await historyIds()).toEqual([]);

    const services = TestBed.inject(ServicesDbSource);
    await services.saveIssueServices(7, [line(1, 7, 1.5), line(2, 7)]);
    await services.saveIssueServices(8, [line(3, 8)]);
    await services.saveIssueService(line(2, 7, 4));
    expect((await services.getIssueServices(7)).map(({ quantity, total }) => [quantity, total])).toEqual([
      [1.5, 1234.56],
      [4, 1234.56],
    ]);
    await services.saveIssueServices(7, []);
    expect(await services.getIssueServices(7)).toEqual([]);
    expect(await services.getIssueService(3)).toMatchObject(line(3, 8));

    const times = TestBed.inject(TimeEntriesDbSource);
    await times.saveIssueTimeEntries(7, [
      entry(1, '2026-01-02'),
      entry(2, '2026-01-01'),
      entry(3, '2026-01-02'),
    ]);
    await times.saveTimeEntry(entry(1, '2026-01-02', 'later'));
    expect(
      (await times.getIssueTimeEntries(7))?.map(({ id, comment, employee }) => [id, comment, employee]),
    ).toEqual([
      [3, '', null],
      [1, '', null],
      [2, '', null],
    ]);
  });

  it('keep what the status form needs offline', async () => {
    const status = {
      id: 5,
      sequentialId: 50,
      code: 'done',
      name: 'Done',
      color: '#000',
      commentRequired: false,
      buttonName: 'Done',
      keepDeadline: true,
    };
    const forms = TestBed.inject(StatusTransitionFormsDbSource);
    await forms.replaceTransitionForms(7, [
      { status, issueSequentialId: 7, parameters: [], timeEntryRequired: true },
      { status: { ...status, sequentialId: 51 }, issueSequentialId: 7, parameters: [] },
    ]);
    expect(await forms.getTransitionForm(7, 50)).toMatchObject({
      timeEntryRequired: true,
      checkListIsFilled: false,
    });
    expect(await forms.getTransitionForm(7, 5)).toBeUndefined();
    await forms.replaceTransitionForms(7, []);
    expect(await forms.getAllTransitionForms()).toEqual([]);

    const assignees = TestBed.inject(IssueAssigneesDbSource);
    const choices = [
      { id: '-1', name: 'Nobody', key: 'empty' },
      { id: 4, name: 'Anna', key: 'employee', items: [{ avatar_url: 'a.png' }] },
      { name: 'Others', key: 'group' },
    ];
    await assignees.replaceIssueAssignees(7, choices);
    expect((await assignees.getIssueAssignees(7)).map(({ id }) => id)).toEqual(['-1', 4, null]);
    await assignees.replaceIssueAssignees(7, []);
    expect(await assignees.getIssueAssignees(7)).toEqual([]);
  });
});
