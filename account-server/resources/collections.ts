import type { Call, Routes } from '../http/routes';
import { flag, number, numbers, text } from '../http/values';
import { agreementState } from '../present/clients';
import { equipmentName } from '../present/equipment-name';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Company } from '../state/clients';
import type { EquipmentClass } from '../state/equipment';
import type { Employee } from '../state/people';
import type { Row } from '../state/table';
import { type Entry, type EntryGroup, entryPage, groupPage } from './pickers';

const UNCHANGED: Text = ['Без изменений', 'Without changes'];
const NOBODY: Text = ['Нет ответственного', 'Has no responsible'];
const WITHOUT_GROUP: Text = ['Без отдела', 'Without a group'];
const EMPLOYEES: Text = ['Сотрудники', 'Employees'];
const WITHOUT_CLIENT: Text = ['Без клиента', 'Without a client'];

const named = ({ id, name }: Row & { name: string }): Entry => ({ id, name });

const employeeEntry = ({ id, name, position, avatarUrl }: Employee): Entry => ({
  id,
  name,
  subtitle: position,
  avatar_url: avatarUrl,
});

/** The employees by group. An employee stands in each of their groups. */
function employeesByGroup({ account, query }: Call): EntryGroup[] {
  const excluded = numbers(query['excluded_employee_ids']);
  const employees = account.employees.rows.filter(({ id }) => !excluded.includes(id));
  const groups: EntryGroup[] = account.groups.rows.map(({ id, name }) => ({
    id,
    name,
    items: employees.filter(({ groupIds }) => groupIds.includes(id)).map(employeeEntry),
  }));
  const others = employees.filter(({ groupIds }) => !groupIds.length).map(employeeEntry);
  const shown = flag(query['without_empty_groups']) ? groups.filter(({ items }) => items.length) : groups;
  return others.length ? [...shown, { id: null, name: account.say(WITHOUT_GROUP), items: others }] : shown;
}

/** The special choices above the groups depend on the form that asks. */
function assignees(call: Call): [object[], boolean] {
  const { account, query } = call;
  const special = (id: string, name: Text): EntryGroup => ({ id, name: account.say(name), items: [] });
  const isStatusForm = query['collection_type'] === 'status_change_form';
  const specials = isStatusForm
    ? [special('', UNCHANGED), special('-1', NOBODY)]
    : flag(query['include_blank'])
      ? [special('', NOBODY)]
      : [];
  const [groups, isLast] = groupPage({ ...call, query: { ...query, include_blank: false } }, [
    ...specials,
    ...employeesByGroup(call),
  ]);
  return [groups.map((group) => ({ ...group, key: `group_${group.id ?? 'none'}` })), isLast];
}

/** The ids that a ticket form has chosen so far limit what else fits. */
const chosen = (call: Call, key: string): number | undefined => {
  const id = number(call.query[key]);
  return id !== undefined && id > 0 ? id : undefined;
};

function aimsByCompany(call: Call): EntryGroup[] {
  const { account } = call;
  const company = chosen(call, 'company_id');
  const aimsOf = (companyId: number | null): Entry[] =>
    account.aims.rows
      .filter((aim) => aim.companyId === companyId)
      .map(({ id, name, address }) => ({ id, name, subtitle: address }));
  const groups = account.companies.rows
    .filter(({ id }) => company === undefined || id === company)
    .map(({ id, name }) => ({ id, name, items: aimsOf(id) }));
  return [...groups, { id: null, name: account.say(WITHOUT_CLIENT), items: aimsOf(null) }].filter(
    ({ items }) => items.length,
  );
}

function contactsByCompany({ account }: Call): EntryGroup[] {
  return account.companies.rows.map(({ id, name }) => ({
    id,
    name,
    items: account.contacts.rows
      .filter(({ companyId }) => companyId === id)
      .map((contact) => ({ id: contact.id, name: contact.name, subtitle: contact.position })),
  }));
}

/** Whoever can write a ticket can be asked for as its author. */
function writers({ account, query }: Call): EntryGroup[] {
  const isWanted = flag(query['for_filter']) && !flag(query['without_employees']);
  const items = account.employees.rows.map(employeeEntry);
  return isWanted ? [{ id: null, name: account.say(EMPLOYEES), items }] : [];
}

function agreements(call: Call): Entry[] {
  const company = chosen(call, 'company_id');
  return call.account.agreements.rows
    .filter(({ companyIds }) => company === undefined || companyIds.includes(company))
    .map((agreement) => {
      const state = agreementState(agreement);
      return {
        id: agreement.id,
        name: agreement.title,
        title: agreement.title,
        state,
        indicationClassName: state,
      };
    });
}

/** For new equipment, whose client is named by number. */
function equipmentAgreements(call: Call): Entry[] {
  const companies = numbers(call.query['company_ids']);
  const ids = call.account.companies.rows
    .filter(({ number }) => companies.includes(number))
    .map(({ id }) => id);
  const fitting = new Set(
    call.account.agreements.rows
      .filter(({ companyIds }) => !ids.length || companyIds.some((id) => ids.includes(id)))
      .map(({ id }) => id),
  );
  return agreements({ ...call, query: {} }).filter(({ id }) => fitting.has(Number(id)));
}

const companyEntry = ({ id, name, additionalName }: Company): Entry => ({
  id,
  name,
  subtitle: additionalName,
});

const classes = (level: EquipmentClass['level']) => (call: Call) =>
  entryPage(call, call.account.equipmentClasses.rows.filter((row) => row.level === level).map(named));

/** Kinds with their makers and models, all at once. */
function equipmentClassTree(account: Account, parentId: number | null): object[] {
  return account.equipmentClasses.rows
    .filter((row) => row.parentId === parentId)
    .map(({ id, name }) => ({ id, name, collection: equipmentClassTree(account, id) }));
}

export const collectionRoutes: Routes = {
  'GET collections/priorities': (call) => entryPage(call, call.account.priorities.rows.map(named)),
  'GET collections/issue_statuses': (call) => entryPage(call, call.account.statuses.rows.map(named)),
  'GET collections/groups': (call) => entryPage(call, call.account.groups.rows.map(named)),
  'GET collections/employees': (call) => groupPage(call, employeesByGroup(call)),
  'GET collections/assignees': assignees,

  'GET collections/companies': (call) => entryPage(call, call.account.companies.rows.map(companyEntry)),
  'GET collections/company_categories': (call) => entryPage(call, call.account.categories.rows.map(named)),
  'GET collections/contacts': (call) => {
    // The picker of a ticket's observers names the company by its number.
    const company = call.account.companies.rows.find(({ number }) => number === chosen(call, 'company_id'));
    const contacts = call.account.contacts.rows.filter(
      ({ companyId }) => !company || companyId === company.id,
    );
    return entryPage(call, contacts.map(named));
  },
  'GET collections/contacts_grouped_by_companies': (call) =>
    groupPage(call, [...writers(call), ...contactsByCompany(call)]),
  'GET collections/maintenance_entities': (call) => groupPage(call, aimsByCompany(call)),
  'GET collections/agreements': (call) => entryPage(call, equipmentAgreements(call)),
  'GET collections/equipments_filter': (call) => {
    const items = call.account.equipment.rows.map((item) => ({
      id: item.id,
      name: equipmentName(call.account, item),
      subtitle: item.serialNumber,
    }));
    return entryPage(call, items);
  },
  'GET collections/equipments/kinds': classes('kind'),
  'GET collections/equipments/manufacturers': classes('maker'),
  'GET collections/equipments/models': classes('model'),
  'GET collections/grouped_multilevel_equipments': ({ account, query }) => {
    const search = text(query['search']).toLowerCase();
    const kinds = equipmentClassTree(account, null).filter((kind) =>
      JSON.stringify(kind).toLowerCase().includes(search),
    );
    return [kinds, true];
  },

  'GET collections/issues/create_forms/clients': (call) => groupPage(call, contactsByCompany(call), '-1'),
  'GET collections/issues/create_forms/agreements': (call) => entryPage(call, agreements(call), '-1'),
  'GET collections/issues/create_forms/maintenance_entities': (call) =>
    groupPage(call, aimsByCompany(call), '-1'),

  'GET employees': ({ account }) =>
    account.employees.rows.map(({ id, number, name, avatarUrl, groupIds }) => ({
      id,
      sequential_id: number,
      name,
      avatar_url: avatarUrl,
      group_ids: groupIds,
    })),
  'GET groups': ({ account }) => account.groups.rows.map(({ id, name }) => ({ id, name })),
};
