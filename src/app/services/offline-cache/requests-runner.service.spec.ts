import { TestBed } from '@angular/core/testing';
import { databaseInMemory } from '@app/core/database/database-in-memory.fake';
import { DbService } from '@app/core/database/db.service';
import { SqlService } from '@app/core/database/sql.service';
import { RequestService } from '@app/core/http/request.service';
import { NetworkService } from '@app/core/network/network.service';
import { RecordChanges } from '@app/core/records/record-changes';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import { DirectoriesDbSource } from '@app/data/db-sources/directories.db-source';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { IssueAssigneesDbSource } from '@app/data/db-sources/issue-assignees.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { TimeEntriesDbSource } from '@app/data/db-sources/time-entries.db-source';
import { StatusTransitionFormsDbSource } from '@app/data/db-sources/status-transition-forms.db-source';
import { ServicesApiSource } from '@app/data/api-sources/services.api-source';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import type { IssueService, IssueServiceBody } from '@app/models/issue-service';
import { issueFake } from '@app/models/issue.fake';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { HttpClientService } from '@kit/http/http-client.service';
import { toQueryString } from '@kit/http/query-notation';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { TranslateService } from '@ngx-translate/core';
import { CacheLevel, PRELOAD_COLLECTIONS, PreloadCollection } from './issue-cache-entry';
import { preloadRequest } from './preload-request';
import type { PreloadResult } from './preload-result';
import { RequestsRunnerService } from './requests-runner.service';

const ISSUE = 7;

/** Answers by address; what it has no answer for it refuses. */
class ServerFake {
  answers: Record<string, unknown> = {};
  status = 500;
  readonly requests: string[] = [];

  get(path: string, params: object): Promise<object> {
    const query = decodeURIComponent(toQueryString(params)).replace(/&?request_purpose=offline_preload/, '');
    const address = query ? `${path}?${query}` : path;
    this.requests.push(address);
    const data = this.answers[address];
    return Promise.resolve(
      data === undefined
        ? { success: false, data: null, status: this.status }
        : { success: true, data: structuredClone(data), status: 200 },
    );
  }
}

describe('RequestsRunnerService', () => {
  let server: ServerFake;
  let files: DeviceFilesFake;
  let reports: unknown[];
  let session: AbortController;

  beforeEach(async () => {
    [server, files, reports, session] = [new ServerFake(), new DeviceFilesFake(), [], new AbortController()];
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        databaseInMemory(undefined, (error) => reports.push(error)),
        { provide: DeviceFiles, useValue: files },
        { provide: HttpClientService, useValue: server },
        { provide: RequestService, useValue: {} },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
        { provide: VisibilityService, useValue: { isVisible: () => true } },
        { provide: CurrentUserProvider, useValue: { user: { id: 1 } } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    await TestBed.inject(SqlService).openDbConnection(1);
    await TestBed.inject(DbService).initDb(1);
    await TestBed.inject(FilesManagerService).initialize();
    await saveIssue();
  });

  const directoryParameter = (directory_code?: string, directory_name?: string) =>
    ({ field_type: 'ftselect_directory', directory_code, directory_name }) as CustomParameter;

  const saveIssue = (fields = {}) =>
    TestBed.inject(IssuesDbSource).saveIssue(
      issueFake(ISSUE, {
        has_check_list_items: true,
        parameters: [directoryParameter('fuel', 'Fuel')],
        ...fields,
      }),
    );

  /** Lets pauses pass at once. */
  async function run(collection: PreloadCollection, fields = {}): Promise<PreloadResult> {
    const wait = vi.spyOn(globalThis, 'setTimeout').mockImplementation(((next: () => void) => {
      queueMicrotask(next);
    }) as never);
    const request = { ...preloadRequest(ISSUE, collection, CacheLevel.FULL), ...fields };
    const result = await TestBed.inject(RequestsRunnerService).runRequest(request, session.signal);
    wait.mockRestore();
    return result;
  }

  const comment = (id: number, fields = {}) => ({
    ...{ id, type: 'AddCommentEvent', content: '', createdAt: '2026-01-01', isPublic: true },
    ...fields,
  });
  const file = (id: number, fileName = `${id}.txt`) => ({ id, fileName });

  it('loads comments page by page with all their files, and keeps what came before a failure', async () => {
    const first = 'issues/7/history_events?filters[contain_files]=false';
    const content = '<img src="/inline.png"><img src="">';
    const attachments = [
      file(1, '../../акт.pdf'),
      ...Array.from({ length: 9 }, (_, index) => file(index + 2)),
    ];
    const withFiles = { content, attachmentsCount: 12, attachments, author: { avatarUrl: '/anna.png' } };
    server.answers = {
      [first]: { historyEvents: [comment(1, withFiles)], isLastPage: false, fromDate: 'a' },
      [`${first}&from_date=a`]: { historyEvents: [comment(2)], isLastPage: false, fromDate: 'b' },
      'issues/7/history_events/1/attachments': { attachments: [file(11), file(12)] },
      'issues/7/attachments/1/': { url: 'https://files.test/1' },
      'issues/7/attachments/12/': { url: 'https://files.test/12' },
    };
    for (const address of ['https://files.test/1', 'https://files.test/12']) files.web.set(address, 'bytes');
    for (const image of ['inline', 'anna'])
      files.web.set(`https://clients.example.test/${image}.png`, 'image');

    expect(await run(PreloadCollection.HISTORY_EVENTS)).toMatchObject({
      code: 'error',
      message: 'providers.offline-issues.errors.cant-load-comments',
      meta: { status: 500 },
    });
    const links = Array.from({ length: 12 }, (_, index) => `issues/7/attachments/${index + 1}/`);
    expect(server.requests).toEqual([
      ...[first, 'issues/7/history_events/1/attachments', ...links],
      ...[`${first}&from_date=a`, `${first}&from_date=b`],
    ]);
    const stored = await TestBed.inject(HistoryEventsDbSource).getHistoryEvents(ISSUE);
    expect(stored?.map(({ id }) => id)).toEqual([1, 2]);
    const names = [...files.files.keys()].map((uri) => decodeURIComponent(uri));
    expect(names.filter((name) => name.startsWith('file:///external/'))).toEqual([
      'file:///external/1_акт.pdf',
      'file:///external/12_12.txt',
    ]);
    expect(names.filter((name) => name.startsWith('file:///data/attachments/'))).toHaveLength(2);

    server.requests.length = 0;
    server.answers[`${first}&from_date=b`] = { historyEvents: [], isLastPage: false, fromDate: 'b' };
    files.web.clear();
    expect(await run(PreloadCollection.HISTORY_EVENTS)).toMatchObject({ code: 'cached' });
    expect(reports).toEqual([]);
  });

  it('repeats a run that a lost network has kept from a file, and leads to all files without one', async () => {
    const page = 'issues/7/history_events?filters[contain_files]=false';
    const attachments = Array.from({ length: 10 }, (_, index) => file(index + 1));
    server.answers = {
      [page]: { historyEvents: [comment(1, { attachmentsCount: 11, attachments })], isLastPage: true },
      'issues/7/history_events/1/attachments': { attachments: [file(11)] },
    };
    for (let id = 1; id <= 10; id++) files.files.set(`file:///external/${id}_${id}.txt`, 'there');
    server.status = 0;
    expect(await run(PreloadCollection.HISTORY_EVENTS)).toEqual({ code: 'repeat' });

    server.answers['issues/7/attachments/11/'] = { url: 'https://files.test/11' };
    files.web.set('https://files.test/11', 'bytes');
    server.requests.length = 0;
    expect(await run(PreloadCollection.HISTORY_EVENTS)).toMatchObject({ code: 'cached' });
    expect(server.requests).toEqual([
      page,
      'issues/7/history_events/1/attachments',
      'issues/7/attachments/11/',
    ]);

    const online = vi.spyOn(TestBed.inject(NetworkService), 'isConnected', 'get').mockReturnValue(false);
    server.answers[page] = {
      historyEvents: [comment(2, { content: '<img src="/a.png">' })],
      isLastPage: true,
    };
    expect(await run(PreloadCollection.HISTORY_EVENTS)).toEqual({ code: 'repeat' });
    online.mockRestore();
    expect(await run(PreloadCollection.HISTORY_EVENTS)).toMatchObject({ code: 'cached' });

    const events = TestBed.inject(HistoryEventsDbSource);
    // The card's own page tells only the first files again.
    await events.addHistoryEvents(ISSUE, [comment(1, { attachmentsCount: 11, attachments })]);
    expect((await events.getHistoryEvents(ISSUE))?.[0].attachments).toHaveLength(11);
    expect(reports).toEqual([]);
  });

  it('asks anew when the ticket was changed here while an answer was on its way', async () => {
    const changes = TestBed.inject(RecordChanges);
    const { id, title } = issueFake(ISSUE);
    const late = <T>(answer: T): T => {
      changes.noteChange('issue', id);
      return answer;
    };
    server.answers = {
      get [`issues/${ISSUE}`]() {
        return late(issueFake(ISSUE, { title: 'Before' }));
      },
      get [`issues/${ISSUE}/time_entries`]() {
        return late([]);
      },
    };
    expect(await run(PreloadCollection.ISSUE)).toEqual({ code: 'repeat' });
    expect(await TestBed.inject(IssuesDbSource).getIssue(ISSUE)).toMatchObject({ title });
    expect(await run(PreloadCollection.TIME_ENTRIES)).toEqual({ code: 'repeat' });
    expect(await TestBed.inject(TimeEntriesDbSource).getIssueTimeEntries(ISSUE)).toBeUndefined();
  });

  it('brings back no file that was deleted here, and asks anew for lines that were changed', async () => {
    const history = TestBed.inject(HistoryEventsRepository);
    const attachments = Array.from({ length: 10 }, (_, index) => file(index + 1));
    const page = { historyEvents: [comment(1, { attachmentsCount: 11, attachments })], isLastPage: true };
    server.answers = {
      'issues/7/history_events?filters[contain_files]=false': page,
      get 'issues/7/history_events/1/attachments'() {
        void history.takeOutAttachment(ISSUE, 2);
        return { attachments: [file(11)] };
      },
    };
    const stored = async () => (await TestBed.inject(HistoryEventsDbSource).getHistoryEvents(ISSUE))?.[0];
    for (const _ of ['deleted during the download', 'deleted before']) {
      await run(PreloadCollection.HISTORY_EVENTS);
      const ids = (await stored())?.attachments?.map(({ id }) => id);
      expect(ids).toEqual([1, 3, 4, 5, 6, 7, 8, 9, 10, 11]);
    }

    const line = { sequential_id: 4, issue_sequential_id: ISSUE };
    const services = TestBed.inject(ServicesRepository);
    vi.spyOn(TestBed.inject(ServicesApiSource), 'createIssueService').mockResolvedValue({
      kind: 'done',
      answer: line as IssueService,
    });
    server.answers = {
      get 'issues/7/services'() {
        void services.createIssueService(ISSUE, {} as IssueServiceBody);
        return [];
      },
    };
    expect(await run(PreloadCollection.SERVICES)).toEqual({ code: 'repeat' });
  });

  it('counts a check list as loaded only when it is written to the phone', async () => {
    const path = 'issues/7/check_lists/items';
    server.answers = { [path]: [{ id: 1, issue_sequential_id: ISSUE, name: 'Close the valve' }] };
    files.isFull = true;
    expect(await run(PreloadCollection.CHECKLISTS)).toMatchObject({ code: 'error' });
    files.isFull = false;
    expect(await run(PreloadCollection.CHECKLISTS)).toMatchObject({ code: 'cached' });
    const written = [...files.files.keys()].find((uri) => uri.includes('loki__'))!;
    expect(await files.readText(written)).toContain('Close the valve');
  });

  it('loads every level of a directory once, and asks nothing of its leaves', async () => {
    const entry = (value: number, is_parent = false) => ({
      value,
      title: `${value}`,
      type: 'group',
      is_parent,
    });
    const page = (collection: object[], is_last_page = true) => ({ collection, page: 1, is_last_page });
    await saveIssue({
      parameters: [
        directoryParameter('fuel', 'Old name'),
        directoryParameter(),
        directoryParameter('fuel', 'Fuel'),
      ],
    });
    server.answers = {
      'directories/fuel?page=1': page([entry(1, true), entry(2)], false),
      'directories/fuel?page=2': page([entry(3, true)]),
      'directories/fuel?page=1&parent_id=1&parent_type=group': page([entry(4), entry(1, true)]),
      'directories/fuel?page=1&parent_id=3&parent_type=group': page([entry(5)]),
    };
    expect(await run(PreloadCollection.DIRECTORIES)).toMatchObject({ code: 'cached' });
    expect(server.requests).toEqual(Object.keys(server.answers));
    const stored = await TestBed.inject(DirectoriesDbSource).findByCode('fuel');
    expect([stored?.name, stored?.items.map(({ value }) => value)]).toEqual([
      'Fuel',
      ['1', '2', '3', '4', '1', '5'],
    ]);
  });

  it('goes on with a directory at the page that a lost network has cut off', async () => {
    const page = (value: number, is_last_page = false) => ({
      collection: [{ value, title: `${value}`, type: 'item', is_parent: false }],
      is_last_page,
    });
    server.status = 0;
    server.answers = { 'directories/fuel?page=1': page(1), 'directories/fuel?page=2': page(2) };
    expect(await run(PreloadCollection.DIRECTORIES)).toEqual({ code: 'repeat', hasProgressed: true });
    server.answers = { 'directories/fuel?page=3': page(3, true) };
    expect(await run(PreloadCollection.DIRECTORIES)).toMatchObject({ code: 'cached' });
    expect(server.requests).toEqual([1, 2, 3, 3].map((number) => `directories/fuel?page=${number}`));
    const stored = await TestBed.inject(DirectoriesDbSource).findByCode('fuel');
    expect(stored?.items.map(({ value }) => value)).toEqual(['1', '2', '3']);
  });

  it('stores the people of a ticket only when all pages came, and tells for which status', async () => {
    const query = (page: number) =>
      `collections/assignees?page=${page}&active=true&group=false&include_selected=true&include_blank=false&with_inactive=true&employee_role_action=assign_employee_or_coexecutor&group_role_action=show&collection_type=status_change_form`;
    const names = async () =>
      (await TestBed.inject(IssueAssigneesDbSource).getIssueAssignees(ISSUE)).map(({ name }) => name);
    const group = (name: string) => ({ name, key: 'group', items: [{ avatar_url: null }] });
    server.answers = { [query(1)]: [[group('A')], false], [query(2)]: [[group('B')], true] };
    expect(await run(PreloadCollection.ASSIGNEES)).toEqual({
      code: 'cached',
      collectionPayload: { actualStatusCode: 'opened' },
    });
    server.answers = { [query(1)]: [[group('C')], false] };
    server.status = 0;
    expect(await run(PreloadCollection.ASSIGNEES)).toEqual({ code: 'repeat' });
    expect(await names()).toEqual(['A', 'B']);
  });

  it('asks once for what the waiting tickets share, and for people again when somebody asks later', async () => {
    const other = { issueSequentialId: 8 };
    await TestBed.inject(IssuesDbSource).saveIssue(
      issueFake(8, { parameters: [directoryParameter('fuel')] }),
    );
    const assignees = [[{ name: 'A', key: 'group', items: [] }], true];
    const directory = { collection: [], page: 1, is_last_page: true };
    server.get = (path) => {
      server.requests.push(path);
      const data = path === 'collections/assignees' ? assignees : directory;
      return Promise.resolve({ success: true, data, status: 200 });
    };
    const [asked, later] = [{ requestedAt: Date.now() }, { requestedAt: Date.now() + 60_000 }];
    for (const collection of [PreloadCollection.ASSIGNEES, PreloadCollection.DIRECTORIES]) {
      for (const fields of [asked, { ...asked, ...other }, { ...later, ...other }]) {
        expect(await run(collection, fields)).toMatchObject({ code: 'cached' });
      }
    }
    const [people, fuel] = ['collections/assignees', 'directories/fuel'];
    expect(server.requests).toEqual([people, people, fuel]);
    expect(await TestBed.inject(IssueAssigneesDbSource).getIssueAssignees(8)).toMatchObject([{ name: 'A' }]);
  });

  it('adds nested tickets that the device does not have, and ends with a page that the server refuses', async () => {
    const pageOf = (page: number) => `issues/7/nested_issues?page=${page}&sort_by=created_at+desc`;
    server.answers = {
      [pageOf(1)]: { collection: [issueFake(ISSUE, { title: 'As in a list' }), issueFake(8)], totalPages: 2 },
    };
    server.status = 0;
    expect(await run(PreloadCollection.NESTED_ISSUES)).toEqual({ code: 'repeat' });
    server.status = 500;
    expect(await run(PreloadCollection.NESTED_ISSUES)).toEqual({ code: 'error' });
    const issues = TestBed.inject(IssuesDbSource);
    expect([(await issues.getIssue(ISSUE))?.title, (await issues.getIssue(8))?.title]).toEqual([
      'Ticket 7',
      'Ticket 8',
    ]);
  });

  it.each(PRELOAD_COLLECTIONS)(
    'ends "%s" with an error when the answer is odd, and keeps the copy',
    async (collection) => {
      const item = { id: 1, issue_sequential_id: ISSUE, name: 'Close the valve' } as never;
      TestBed.inject(CheckListItemsDbSource).saveCheckListItems(ISSUE, [item]);
      const status = { id: 1, sequentialId: 2 } as never;
      const forms = TestBed.inject(StatusTransitionFormsDbSource);
      await forms.replaceTransitionForms(ISSUE, [{ status, issueSequentialId: ISSUE, parameters: [] }]);

      server.get = () => Promise.resolve({ success: true, data: '<html>Not the API', status: 200 });
      expect(await run(collection)).toMatchObject({ code: 'error' });
      expect(reports).toHaveLength(1);
      expect(TestBed.inject(CheckListItemsDbSource).getCheckListItems(ISSUE)).toHaveLength(1);
      expect(await forms.getIssueTransitionForms(ISSUE)).toHaveLength(1);
      expect(await TestBed.inject(IssuesDbSource).getIssue(ISSUE)).toBeDefined();
    },
  );

  it('asks and stores nothing more once the agent has signed out', async () => {
    const pageOf = (page: number) => `issues/7/nested_issues?page=${page}&sort_by=created_at+desc`;
    const answer = server.get.bind(server);
    server.answers = {
      [pageOf(1)]: { collection: [issueFake(8)], totalPages: 3 },
      [pageOf(2)]: { collection: [issueFake(9)], totalPages: 3 },
    };
    server.get = async (path, params) => {
      const result = await answer(path, params);
      if (server.requests.length === 2) {
        session.abort();
        await TestBed.inject(SqlService).openDbConnection(2);
      }
      return result;
    };
    await run(PreloadCollection.NESTED_ISSUES);
    expect(server.requests).toHaveLength(2);
    expect(await TestBed.inject(IssuesDbSource).getIssuesWithCount()).toEqual([[], 0]);
    expect(reports).toEqual([]);
  });

  it('skips what the ticket does not have, and gives up after five attempts', async () => {
    expect(await run(PreloadCollection.SERVICES, { attempts: 5 })).toEqual({
      code: 'error',
      message: 'providers.offline-issues.errors.max-attempts-exceeded',
    });
    await saveIssue({ has_check_list_items: false, parameters: [] });
    expect(await run(PreloadCollection.CHECKLISTS)).toEqual({ code: 'skip' });
    expect(await run(PreloadCollection.DIRECTORIES, { attempts: 5 })).toEqual({ code: 'skip' });
    expect(server.requests).toEqual([]);
  });

  it('keeps a ticket that the phone does not have yet, and never takes a missing one for kept', async () => {
    const missing = { issueSequentialId: 99 };
    expect(await run(PreloadCollection.ISSUE, missing)).toMatchObject({ code: 'error' });
    expect(await run(PreloadCollection.SERVICES, missing)).toMatchObject({ code: 'error' });
    server.answers = { 'issues/99': issueFake(99), 'issues/99/services': [] };
    expect(await run(PreloadCollection.ISSUE, missing)).toMatchObject({ code: 'cached' });
    expect(await run(PreloadCollection.SERVICES, missing)).toMatchObject({ code: 'cached' });
    expect(await TestBed.inject(IssuesDbSource).getIssue(99)).toBeDefined();
  });
});
