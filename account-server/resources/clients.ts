import { records } from '../http/paging';
import type { Call, Routes } from '../http/routes';
import { type Fields, text } from '../http/values';
import { companyReference } from '../present/clients';
import { groupReference, employeeReference } from '../present/people';
import type { Account } from '../state/account';
import type { Company, Contact } from '../state/clients';
import { attachmentRoutes } from './attachments';
import { equipmentOf } from './equipment';
import { issuesOf } from './issues';

const searchOf = (query: Fields): string => text(query['search_string']).trim().toLowerCase();

function companyRow(account: Account, company: Company) {
  return {
    id: company.id,
    sequentialId: company.number,
    name: company.name,
    additionalName: company.additionalName,
    active: company.active,
    category: companyReference(account, company.id)?.category ?? undefined,
    address: company.address && { stringValue: company.address, coordinates: company.position },
  };
}

function companyCard(account: Account, company: Company) {
  const isOpen = !company.isClosed;
  const count = (rows: { companyId: number | null }[]): number =>
    rows.filter(({ companyId }) => companyId === company.id).length;
  return {
    id: company.id,
    sequential_id: company.number,
    name: company.name,
    additional_name: company.additionalName,
    address: company.address,
    address_coordinates: company.position,
    phone: company.phone,
    email: company.email,
    site: company.site,
    comment: company.comment,
    default_assignee: employeeReference(account.employees.withId(company.assigneeId)),
    default_assignee_group: groupReference(account, company.groupId),
    default_assignee_id: company.assigneeId,
    parameters: [],
    attachments_count: company.files.length,
    contacts_count: count(account.contacts.rows),
    equipments_count: count(account.equipment.rows),
    issues_count: count(account.issues.rows),
    maintenance_entities_count: count(account.aims.rows),
    can_show_card: isOpen,
    can_show_attachments: isOpen,
    can_show_contacts: isOpen,
    can_show_equipments: isOpen,
    can_create_equipment: isOpen,
    can_show_issues: isOpen,
    can_show_maintenance_entities: isOpen,
    can_show_plan: isOpen,
    is_plan_present: company.number % 4 === 1,
  };
}

function contactRow(account: Account, contact: Contact) {
  const company = account.companies.withId(contact.companyId);
  return {
    id: contact.id,
    sequentialId: contact.number,
    fullName: contact.name,
    position: contact.position,
    company: company && { name: company.name },
    isExternalObserver: false,
  };
}

function contactCard(account: Account, contact: Contact) {
  return {
    ...contactRow(account, contact),
    phone: contact.phone,
    mobilePhone: contact.mobilePhone,
    email: contact.email,
    comment: contact.comment,
    parameters: [],
    canShowIssues: true,
    issuesCount: account.issues.rows.filter(({ contactId }) => contactId === contact.id).length,
  };
}

function companies({ account, query }: Call) {
  const found = account.companies.rows.filter(({ name, additionalName }) =>
    `${name} ${additionalName}`.toLowerCase().includes(searchOf(query)),
  );
  return records(found, query, (company) => companyRow(account, company));
}

export function contacts({ account, query }: Call, isOwn: (contact: Contact) => boolean = () => true) {
  const found = account.contacts.rows.filter(
    (contact) => isOwn(contact) && contact.name.toLowerCase().includes(searchOf(query)),
  );
  return records(found, query, (contact) => contactRow(account, contact));
}

const companyOf = ({ account, params }: Call): Company => account.companies.get(params['company']);

export const clientRoutes: Routes = {
  'GET clients': (call) => ({ companies: companies(call), contacts: contacts(call) }),
  'GET companies': companies,
  'GET contacts': (call) => contacts(call),

  'GET companies/:company': (call) => companyCard(call.account, companyOf(call)),
  'GET companies/:company/issues': (call) => {
    const { id } = companyOf(call);
    return issuesOf(call, ({ companyId }) => companyId === id);
  },
  'GET companies/:company/contacts': (call) => {
    const { id } = companyOf(call);
    return contacts(call, ({ companyId }) => companyId === id);
  },
  ...attachmentRoutes('companies/:company', 'Company', companyOf),
  // Named by its internal id.
  'GET companies/:company/equipments': (call) => {
    const { id } = call.account.companies.getById(call.params['company']);
    return equipmentOf(call, ({ companyId }) => companyId === id);
  },

  'GET contacts/:contact': ({ account, params }) =>
    contactCard(account, account.contacts.get(params['contact'])),
  'GET contacts/:contact/issues': (call) => {
    const { id } = call.account.contacts.get(call.params['contact']);
    return issuesOf(call, ({ contactId }) => contactId === id);
  },
};
