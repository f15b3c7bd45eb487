import { records } from '../http/paging';
import type { Call, Routes } from '../http/routes';
import { fields, fitsIds, flag, number, text } from '../http/values';
import { companyReference } from '../present/clients';
import { customParameter, parameterFilters } from '../present/parameters';
import { employeeReference, groupReference } from '../present/people';
import { scheduleOf } from '../present/schedule';
import type { Account } from '../state/account';
import type { Aim } from '../state/clients';
import { fitsParameterFilter } from '../state/parameter-filters';
import { attachmentRoutes } from './attachments';
import { contacts } from './clients';
import { equipmentOf } from './equipment';
import { issuesOf } from './issues';

function aimRow(account: Account, aim: Aim) {
  const company = account.companies.withId(aim.companyId);
  return {
    id: aim.id,
    sequentialId: aim.number,
    name: aim.name,
    active: aim.active,
    company: company && { name: company.name, sequentialId: company.number },
    address: aim.address,
    addressCoordinates: aim.position,
  };
}

function aimCard(account: Account, aim: Aim) {
  const company = companyReference(account, aim.companyId);
  return {
    id: aim.id,
    sequential_id: aim.number,
    name: aim.name,
    company: company && {
      id: company.id,
      sequentialId: company.sequential_id,
      name: company.name,
      category: company.category,
    },
    address: aim.address,
    address_coordinates: aim.position,
    ...scheduleOf(account, aim),
    default_assignee: employeeReference(account.employees.withId(aim.assigneeId)),
    default_assignee_group: groupReference(account, aim.groupId),
    observers: account.employees.withIds(aim.observerIds).map(employeeReference),
    observer_groups: [],
    parameters: account.aimParameters.map((definition) =>
      customParameter(account, definition, aim.parameters[definition.code]),
    ),
    comment: aim.comment,
    ...countsOf(account, aim),
    ...rightsTo(aim),
  };
}

function countsOf(account: Account, { id, files, number }: Aim) {
  return {
    attachments_count: files.length,
    contacts_count: account.contacts.rows.filter(({ aimIds }) => aimIds.includes(id)).length,
    issues_count: account.issues.rows.filter(({ aimId }) => aimId === id).length,
    equipments_count: account.equipment.rows.filter(({ aimId }) => aimId === id).length,
    is_plan_present: number % 3 === 1,
  };
}

function rightsTo({ isClosed = false }: Aim) {
  return {
    can_update_system_attributes: !isClosed,
    can_update_custom_parameters: !isClosed,
    can_show_plan: !isClosed,
    can_show_attachments: !isClosed,
    can_create_attachments: !isClosed,
    can_delete_attachments: !isClosed,
    can_show_contacts: !isClosed,
    can_show_issues: !isClosed,
    can_show_equipments: !isClosed,
    can_create_equipment: !isClosed,
  };
}

function chosenAims({ account, query }: Call): Aim[] {
  const filters = fields(query['mainFilters']);
  const search = text(filters['search_string']).toLowerCase();
  const companies = filters['company_id_eq_any'];
  const parameters = Object.entries(fields(query['customParamsFilters']));
  return account.aims.rows
    .filter(({ name, address }) => `${name} ${address}`.toLowerCase().includes(search))
    .filter(({ companyId }) => !companies || fitsIds(companyId, companies))
    .filter(({ active }) => filters['active_true'] === undefined || active === flag(filters['active_true']))
    .filter((aim) =>
      parameters.every(([key, wanted]) => fitsParameterFilter(account, aim.parameters, key, wanted)),
    );
}

const aimOf = ({ account, params }: Call): Aim => account.aims.get(params['aim']);
const aimWithId = ({ account, params }: Call): Aim => account.aims.getById(params['aim']);

export const aimRoutes: Routes = {
  'GET maintenance_entities': (call) =>
    records(chosenAims(call), call.query, (aim) => aimRow(call.account, aim)),
  'GET maintenance_entities/filters': ({ account }) => parameterFilters(account.aimParameters),
  'GET maintenance_entities/:aim': (call) => aimCard(call.account, aimOf(call)),
  'PATCH maintenance_entities/:aim': (call) => {
    const { account, body } = call;
    const aim = aimOf(call);
    if ('name' in body) aim.name = text(body['name']);
    if ('company_id' in body) aim.companyId = account.companies.getById(number(body['company_id']) ?? 0).id;
    return aimCard(account, aim);
  },
  'PATCH maintenance_entities/:aim/parameters': (call) => {
    const aim = aimOf(call);
    Object.assign(aim.parameters, fields(call.body['custom_parameters']));
    return aimCard(call.account, aim);
  },
  'GET maintenance_entities/:aim/issues': (call) => {
    const { id } = aimOf(call);
    return issuesOf(call, ({ aimId }) => aimId === id);
  },
  'GET maintenance_entities/:aim/contacts': (call) => {
    const { id } = aimOf(call);
    return contacts(call, ({ aimIds }) => aimIds.includes(id));
  },

  // The paths of the files and equipment of an aim hold its internal id.
  ...attachmentRoutes('companies/maintenance_entities/:aim', 'Company::MaintenanceEntity', aimWithId),
  'GET companies/maintenance_entities/:aim/equipments': (call) => {
    const { id } = aimWithId(call);
    return equipmentOf(call, ({ aimId }) => aimId === id);
  },
};
