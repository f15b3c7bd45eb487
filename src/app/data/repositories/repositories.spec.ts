import { type ProviderToken } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { asReading } from '@app/core/records/reading';
import type { AttachmentRecord } from '@app/models/attachment';
import type { CheckListItem } from '@app/models/check-list-item';
import { issueFake } from '@app/models/issue.fake';
import { AgreementsRepository } from './agreements.repository';
import { CheckListItemsRepository } from './check-list-items.repository';
import { ClientsRepository } from './clients.repository';
import { CompaniesRepository } from './companies.repository';
import { ContactsRepository } from './contacts.repository';
import { EquipmentsAttachmentsRepository } from './equipments-attachments.repository';
import { EquipmentsRepository } from './equipments.repository';
import { FastFiltersRepository } from './fast-filters.repository';
import { HistoryEventsRepository } from './history-events.repository';
import { IssueEquipmentsRepository } from './issue-equipments.repository';
import { IssuesRepository } from './issues.repository';
import { MaintenanceEntitiesAttachmentsRepository } from './maintenance-entities-attachments.repository';
import { MaintenanceEntitiesRepository } from './maintenance-entities.repository';
import {
  AgreementEquipmentsRepository,
  CompanyEquipmentsRepository,
  MaintenanceEntityEquipmentsRepository,
} from './owner-equipments.repositories';
import { PartnershipsRepository } from './partnerships.repository';
import { PrintedFormsRepository } from './printed-forms.repository';
import { PrioritiesRepository } from './priorities.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';
import { ServicesRepository } from './services.repository';
import { StatusesRepository } from './statuses.repository';
import { TimeEntriesRepository } from './time-entries.repository';
import { WarehousesRepository } from './warehouses.repository';
import { WorkTypesRepository } from './work-types.repository';

interface Case {
  read: () => Promise<unknown>;
  /** What the server sends. */
  answer: unknown;
  /** What the repository makes of the answer, if it changes anything. */
  online?: unknown;
  /** What the copy gives later, if that differs. */
  copy?: unknown;
  /** Offline, before anything was stored. */
  nothing: unknown;
  failure: unknown;
}

const the = <T>(repository: ProviderToken<T>): T => TestBed.inject(repository);
const collection = (...items: unknown[]) => ({ collection: items, totalCount: items.length, totalPages: 1 });
const records = (...items: unknown[]) => ({ records: items, totalCount: items.length, totalPages: 1 });
const NO_COLLECTION = { collection: [], totalCount: 0, totalPages: 0 };
const NO_RECORDS = { records: [], totalCount: 0, totalPages: 0 };

const valueOf = (answer: unknown): unknown => asReading(answer as object).value;

// The two numbers of each record differ, so that mixed-up ones show.
const issue = issueFake(7, {
  parent: { sequential_id: 3 },
  company: { id: 105, sequential_id: 5 },
  contact: { id: 106, sequential_id: 6 },
  maintenance_entity: { id: 108, sequential_id: 8 },
  equipments: [{ id: 109, sequential_id: 9, display_name: 'Pump' }],
});
const company = { id: 105, sequentialId: 5, name: 'Acme', active: true };
const contact = { id: 106, sequentialId: 6, fullName: 'Anna' };
const aim = { id: 108, sequentialId: 8, name: 'Boiler house', active: true };
const owner = { name: 'Owner', active: true };
const equipment = {
  id: 109,
  sequentialId: 9,
  displayName: 'Pump',
  comment: '',
  parentId: 150,
  company: { ...owner, id: 105, sequentialId: 5 },
  maintenanceEntity: { ...owner, id: 108, sequentialId: 8 },
  agreements: [{ id: 110, sequentialId: 10 }],
};
const agreement = { id: 110, sequentialId: 10, active: true, title: 'Support', billingStatus: 'none' };
const warehouse = { id: 111, sequentialId: 11, name: 'Main', active: true, assignees: [], observers: [] };
const stock = { id: 1, nomenclatureItemId: 2, quantity: 1.5, name: 'Pipe', unit: 'm', itemType: 'material' };
const point: CheckListItem = {
  id: 1,
  issue_sequential_id: 7,
  position: 1,
  item_type: 'point',
  checked: false,
  children: [],
};
const attachment = (fields: Partial<AttachmentRecord>): AttachmentRecord => ({
  id: 1,
  sequential_id: 2,
  attachment_file_name: 'a.png',
  attachment_content_type: 'image/png',
  attachment_file_size: 10,
  created_at: '2026-01-01T10:00:00+03:00',
  ...fields,
});
const timeEntry = {
  id: 1,
  issue_id: 1007,
  issue_sequential_id: 7,
  spent_time: 0.5,
  comment: '',
  logged_at: '2026-01-01T10:00:00+03:00',
  parameters: [],
};
const serviceLine = {
  sequential_id: 1,
  issue_sequential_id: 7,
  quantity: 1,
  discount: 0,
  total: 10,
  total_nds: 12,
  nds: 20,
  comment: '',
  unit: 'h',
  can_edit_service: true,
  service: { id: 1, name: 'Work', price: 10, nds: 20, unit: 'h' },
};

const issuesOf = (read: Case['read']): Case => ({
  read,
  answer: collection(issue),
  nothing: undefined,
  failure: undefined,
});
const equipmentsOf = <T extends Pick<EquipmentsRepository, 'getEquipments'>>(
  repository: ProviderToken<T>,
  resourceId: number,
): Case => ({
  read: () => the(repository).getEquipments({ page: 1, resourceId }),
  answer: collection(equipment),
  online: records(equipment),
  copy: records(equipment),
  nothing: NO_RECORDS,
  failure: undefined,
});

const CASES: Record<string, Case> = {
  'the main list of tickets': {
    ...issuesOf(() => the(IssuesRepository).getIssues({ page: 1 })),
    nothing: NO_COLLECTION,
  },
  'nested tickets': issuesOf(() => the(IssuesRepository).getNestedIssues(3, 1)),
  'tickets of a company': issuesOf(() => the(CompaniesRepository).getCompanyIssues(5, 1)),
  'tickets of a contact': issuesOf(() => the(ContactsRepository).getContactIssues(6, 1)),
  'tickets of a service aim': issuesOf(() =>
    the(MaintenanceEntitiesRepository).getMaintenanceEntityIssues(8, 1),
  ),
  'tickets of equipment': issuesOf(() => the(EquipmentsRepository).getEquipmentIssues(9, 1)),
  'found tickets': {
    read: () => the(IssuesRepository).searchIssues({ search: 'Ticket' }),
    answer: collection(issue),
    copy: undefined,
    nothing: undefined,
    failure: undefined,
  },
  'a ticket': {
    read: () => the(IssuesRepository).getIssue(7),
    answer: issue,
    nothing: undefined,
    failure: undefined,
  },

  'a check list': {
    read: () => the(CheckListItemsRepository).getCheckListItems(7),
    answer: [point],
    nothing: [],
    failure: undefined,
  },
  'service lines': {
    read: () => the(ServicesRepository).getIssueServices(7),
    answer: [serviceLine],
    nothing: [],
    failure: undefined,
  },
  'time entries': {
    read: () => the(TimeEntriesRepository).getIssueTimeEntries(7),
    answer: [timeEntry],
    nothing: undefined,
    failure: undefined,
  },
  'a history': {
    read: async () => {
      the(HistoryEventsRepository).initializeCollectionForIssue(7);
      return the(HistoryEventsRepository).loadHistoryEvents(7);
    },
    answer: { historyEvents: [], isLastPage: true },
    online: true,
    copy: true,
    nothing: false,
    failure: false,
  },
  'the next statuses': {
    read: () => the(StatusesRepository).getStatuses(7),
    answer: [issue.status],
    copy: [],
    nothing: [],
    failure: undefined,
  },
  'equipment of a ticket nobody stored': {
    read: () => the(IssueEquipmentsRepository).getEquipments(7),
    answer: issue.equipments,
    copy: [],
    nothing: [],
    failure: undefined,
  },
  'fast filters': {
    read: () => the(FastFiltersRepository).getFastFilters(),
    answer: [{ id: 1, title: 'Mine', value: {}, inverted_values: [] }],
    nothing: [],
    failure: [{ id: 1, title: 'Mine', value: {}, inverted_values: [] }],
  },
  'kinds of work, which no copy can tell': {
    read: () => the(WorkTypesRepository).getWorkTypes({}),
    answer: { collection: [{ id: 1, name: 'Repair' }] },
    online: [{ id: 1, name: 'Repair' }],
    copy: undefined,
    nothing: undefined,
    failure: undefined,
  },
  'priorities, which no copy can tell': {
    read: () => the(PrioritiesRepository).getPriorities({}),
    answer: [{ id: 1, name: 'High' }],
    copy: undefined,
    nothing: undefined,
    failure: undefined,
  },
  'printed forms, of which only an empty page is the last': {
    read: () => the(PrintedFormsRepository).getPrintedForms(7, 2),
    answer: [{ id: 1, sequentialId: 2, name: 'Report' }],
    online: { ...collection({ id: 1, sequentialId: 2, name: 'Report' }), totalCount: 0, totalPages: 3 },
    copy: undefined,
    nothing: undefined,
    failure: undefined,
  },
  'partners, which no copy can tell': {
    read: () => the(PartnershipsRepository).getNewPartnership(7),
    answer: { partnerships: [{ id: 1, name: 'Glass' }], attachments: [] },
    copy: undefined,
    nothing: undefined,
    failure: undefined,
  },

  clients: {
    read: () => the(ClientsRepository).getClientsFirstPage(),
    answer: { companies: records(company), contacts: records(contact) },
    nothing: { companies: records(), contacts: records() },
    failure: undefined,
  },
  companies: {
    read: () => the(CompaniesRepository).getCompanies({ page: 1 }),
    answer: records(company),
    nothing: records(),
    failure: undefined,
  },
  'a company': {
    read: () => the(CompaniesRepository).getCompany(5),
    answer: { id: 105, sequential_id: 5, name: 'Acme' },
    online: expect.objectContaining(company),
    copy: company,
    nothing: undefined,
    failure: undefined,
  },
  contacts: {
    read: () => the(ContactsRepository).getContacts({ page: 1 }),
    answer: records(contact),
    nothing: records(),
    failure: undefined,
  },
  'a contact': {
    read: () => the(ContactsRepository).getContact(6),
    answer: contact,
    nothing: undefined,
    failure: undefined,
  },
  'contacts of a company': {
    read: () => the(ContactsRepository).getCompanyContacts(5, { page: 1 }),
    answer: records({ ...contact, isExternalObserver: true }),
    nothing: records(),
    failure: undefined,
  },
  'contacts of a service aim': {
    read: () => the(ContactsRepository).getMaintenanceEntityContacts(8, { page: 1 }),
    answer: records(contact),
    copy: records({ ...contact, isExternalObserver: false }),
    nothing: records(),
    failure: undefined,
  },
  'service aims': {
    read: () => the(MaintenanceEntitiesRepository).getMaintenanceEntities({ page: 1 }),
    answer: records(aim),
    nothing: records(),
    failure: undefined,
  },
  'a service aim': {
    read: () => the(MaintenanceEntitiesRepository).getMaintenanceEntity(8),
    answer: { id: 108, sequential_id: 8, name: 'Boiler house' },
    nothing: undefined,
    failure: undefined,
  },
  'files of equipment': {
    read: () => the(EquipmentsAttachmentsRepository).getAttachments(9),
    answer: [attachment({ owner_id: 109, owner_sequential_id: 9, owner_type: 'Equipment' })],
    nothing: undefined,
    failure: undefined,
  },
  'files of a service aim': {
    read: () => the(MaintenanceEntitiesAttachmentsRepository).getAttachments(108),
    answer: [attachment({ owner_id: 108, owner_sequential_id: 8, owner_type: 'Company::MaintenanceEntity' })],
    nothing: undefined,
    failure: undefined,
  },

  'all equipment': {
    read: () => the(EquipmentsRepository).getEquipments({ page: 1 }),
    answer: records(equipment),
    nothing: NO_RECORDS,
    failure: undefined,
  },
  'nested equipment': {
    read: () => the(EquipmentsRepository).getNestedEquipments(150, { page: 1 }),
    answer: records(equipment),
    nothing: NO_RECORDS,
    failure: undefined,
  },
  'equipment of a company': equipmentsOf(CompanyEquipmentsRepository, 105),
  'equipment of a service aim': equipmentsOf(MaintenanceEntityEquipmentsRepository, 108),
  'equipment of a contract': equipmentsOf(AgreementEquipmentsRepository, 10),
  'an equipment item': {
    read: () => the(EquipmentsRepository).getEquipment(9),
    answer: equipment,
    nothing: undefined,
    failure: undefined,
  },

  contracts: {
    read: () => the(AgreementsRepository).getAgreements({ page: 1 }),
    answer: collection(agreement),
    nothing: NO_COLLECTION,
    failure: undefined,
  },
  'a contract': {
    read: () => the(AgreementsRepository).getAgreement(10),
    answer: agreement,
    nothing: undefined,
    failure: undefined,
  },
  'service periods': {
    read: () => the(AgreementsRepository).getServicePeriods(10, 1),
    answer: collection({ sequentialId: 1, cost: 10.5 }),
    nothing: NO_COLLECTION,
    failure: undefined,
  },
  warehouses: {
    read: () => the(WarehousesRepository).getWarehouses({ page: 1 }),
    answer: records(warehouse),
    nothing: NO_RECORDS,
    failure: undefined,
  },
  'a warehouse': {
    read: () => the(WarehousesRepository).getWarehouse(11),
    answer: warehouse,
    nothing: undefined,
    failure: undefined,
  },
  'the stock of a warehouse': {
    read: () => the(WarehousesRepository).getRemainderItems(11, 1),
    answer: records(stock),
    nothing: NO_RECORDS,
    failure: undefined,
  },
  'equipment in a warehouse': {
    read: () => the(WarehousesRepository).getEquipments(11, 1),
    answer: records(equipment),
    nothing: NO_RECORDS,
    failure: undefined,
  },
};

describe('repositories', () => {
  it.each(Object.entries(CASES))(
    'answer %s offline, online and when the server fails',
    async (_, { read, answer, online = answer, nothing, failure, ...stored }) => {
      const world = new ServerAndCopiesFake();
      await world.start();
      world.network.switch(false);
      expect(valueOf(await read())).toEqual(nothing);
      expect(world.requests).toEqual([]);

      world.network.switch(true);
      world.answer = answer;
      expect(valueOf(await read())).toEqual(online);

      world.isFailing = true;
      expect(valueOf(await read())).toEqual(failure);

      world.network.switch(false);
      const copy = 'copy' in stored ? stored.copy : online;
      if (typeof copy === 'object') expect(valueOf(await read())).toMatchObject(copy as object);
      else expect(valueOf(await read())).toBe(copy);
      expect([world.requests.length, world.errors]).toEqual([2, []]);
    },
  );
});
