import { TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import type { AttachmentRecord } from '@app/models/attachment';
import type { CheckListItem } from '@app/models/check-list-item';
import type { IssueEvent, IssueWithEvents } from '@app/models/issue-with-events';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { CheckListItemsDbSource } from './check-list-items.db-source';
import { CompaniesDbSource } from './companies.db-source';
import { EventsDbSource } from './events.db-source';
import { FastFiltersDbSource } from './fast-filters.db-source';
import { MaintenanceEntitiesAttachmentsDbSource } from './maintenance-entities-attachments.db-source';
import { MaintenanceEntitiesDbSource } from './maintenance-entities.db-source';
import { NotificationsDbSource } from './notifications.db-source';

const point = (id: number, position: number, children: CheckListItem[] = [], number = 7): CheckListItem => ({
  id,
  issue_sequential_id: number,
  position,
  item_type: 'point',
  checked: false,
  children,
});
const event = (id: number, issueId: number, fields: Partial<IssueEvent> = {}): IssueEvent => ({
  id,
  issueId,
  issueSequentialId: issueId + 1000,
  eventType: 'create_issue',
  eventMessage: '',
  read: true,
  createdAt: new Date(Date.UTC(2026, 0, 1, 0, id)).toISOString(),
  ...fields,
});
const feedIssue = (id: number, events: IssueEvent[]): IssueWithEvents => ({
  id,
  sequentialId: id + 1000,
  title: '',
  unreadEventsCount: 0,
  executableEventsCount: 0,
  filteredEventsCount: 0,
  events,
});

describe('document store', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: DeviceFiles, useValue: new DeviceFilesFake() },
        { provide: ErrorTrackerService, useValue: { sendError: () => undefined } },
      ],
    });
  });
  const open = () => TestBed.inject(DbService).initDb(1);

  it('keeps the check list of a ticket as one tree', async () => {
    await open();
    const source = TestBed.inject(CheckListItemsDbSource);
    source.saveCheckListItems(8, [point(2, 1, [], 8), point(3, 2, [], 8)]);
    source.saveCheckListItems(7, [point(2, 2, [point(20, 1, [point(200, 1)])]), point(1, 1)]);
    expect(source.getCheckListItems(8)).toEqual([point(3, 2, [], 8)]);

    const checked = { ...point(200, 1), checked: true };
    const items = await source.replaceDbTreeItem(7, checked);
    expect(items).toEqual([point(1, 1), point(2, 2, [point(20, 1, [checked])])]);
    expect(source.getCheckListItems(7)).toEqual(items);

    source.removeCheckListItem(7, 200);
    source.removeCheckListItem(7, 1);
    expect(source.getCheckListItems(7)).toEqual([point(2, 2, [point(20, 1)])]);
    source.removeCheckListItem(9, 1);
    source.saveCheckListItems(10, []);
    expect([9, 10].map((number) => source.isLoaded(number))).toEqual([false, true]);
  });

  it('pages the notifications feed', async () => {
    const source = TestBed.inject(EventsDbSource);
    const counts = source.getCounts();
    await open();
    expect(await counts).toEqual({
      unviewedEventsExists: false,
      unreadEventsCount: 0,
      executableEventsCount: 0,
    });

    const events = Array.from({ length: 25 }, (_, index) => event(index + 1, index + 1));
    source.saveEvents([...events, event(30, 25)]);
    source.saveIssuesWithEvents(events.map((own) => feedIssue(own.issueId, [own])));
    const pages = [1, 2, 3].map((page) => source.getIssuesWithEvents(page, {}));
    expect(pages.map(({ data, totalCount, isLastPage }) => [data.length, totalCount, isLastPage])).toEqual([
      [10, 26, false],
      [10, 26, false],
      [5, 26, true],
    ]);
    expect(pages[0].data[0]).toMatchObject({
      id: 25,
      filteredEventsCount: 2,
      events: [{ id: 30 }, { id: 25 }],
    });

    source.saveEvents([
      event(1, 1, { executionState: 'executable' }),
      event(2, 2, { executionState: 'completed' }),
      event(3, 3, { read: false }),
    ]);
    const filtered = source.getIssuesWithEvents(1, { unread: true, executable: true });
    expect(filtered.data.map(({ id }) => id)).toEqual([3, 1]);
    expect(await source.getCounts()).toMatchObject({ unreadEventsCount: 1, executableEventsCount: 1 });
  });

  it('drops the oldest of too many push messages', async () => {
    const source = TestBed.inject(NotificationsDbSource);
    source.clearOldNotifications();
    await open();
    for (let notId = 1; notId <= 302; notId++) source.saveNotification({ notId });
    source.saveNotification({ notId: 1, title: 'again' });
    source.clearOldNotifications();
    expect([1, 2, 3, 4].map((notId) => source.getNotification(notId))).toEqual([
      { notId: 1, title: 'again' },
      undefined,
      undefined,
      { notId: 4 },
    ]);
    source.clearAllNotifications();
    expect(source.getNotification(4)).toBeUndefined();
  });

  it('keeps what a card told when a list names the record again', async () => {
    await open();
    const companies = TestBed.inject(CompaniesDbSource);
    companies.saveCompany({ id: 1, sequentialId: 11, name: 'Acme', active: true, phone: '123' });
    companies.saveCompanies([{ id: 1, sequentialId: 11, name: 'Acme Ltd', active: true }]);
    expect(companies.getCompany(11)).toMatchObject({ name: 'Acme Ltd', phone: '123' });

    const aims = TestBed.inject(MaintenanceEntitiesDbSource);
    const company = { id: 5, sequentialId: 15, name: 'Acme', category: { id: 1, name: 'VIP', color: 'red' } };
    const listed = { sequentialId: 15, name: 'Acme Ltd' };
    aims.saveMaintenanceEntity({ id: 1, sequential_id: 11, name: 'Boiler', comment: 'Basement', company });
    aims.saveMaintenanceEntities([
      { id: 1, sequentialId: 11, name: 'Boiler house', active: false, company: listed },
      { id: 2, sequentialId: 12, name: 'Archive', active: true },
    ]);
    expect(aims.getMaintenanceEntity(11)).toMatchObject({
      name: 'Boiler house',
      comment: 'Basement',
      company: { ...company, ...listed },
    });
    expect(aims.getMaintenanceEntities()).toMatchObject([
      { sequentialId: 12, active: true },
      { sequentialId: 11, active: false },
    ]);
  });

  it('replaces whole lists', async () => {
    const filters = TestBed.inject(FastFiltersDbSource);
    filters.saveFastFilters([{ id: 1, title: 'Mine', value: {} }]);
    expect(filters.getFastFilters()).toBeUndefined();
    await open();
    filters.saveFastFilters([{ id: 1, title: 'Mine', value: {} }]);
    filters.saveFastFilters(filters.getFastFilters()!);
    expect(() => filters.saveFastFilters({} as never)).toThrow();
    expect(filters.getFastFilters()).toEqual([{ id: 1, title: 'Mine', value: {} }]);

    const files = TestBed.inject(MaintenanceEntitiesAttachmentsDbSource);
    const file = (id: number) =>
      ({
        id,
        owner_id: 5,
        owner_type: 'Company::MaintenanceEntity',
        created_at: `2026-01-0${id}`,
      }) as AttachmentRecord;
    files.saveAttachments(5, [file(1), file(2)]);
    files.saveAttachments(5, [file(2), file(3)]);
    expect(files.getAttachments(5)).toEqual([file(3), file(2)]);
    expect(files.getAttachments(6)).toBeUndefined();
    files.saveAttachments(5, []);
    expect(files.getAttachments(5)).toEqual([]);
  });
});
