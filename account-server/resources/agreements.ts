import { collection } from '../http/paging';
import type { Call, Routes } from '../http/routes';
import { text } from '../http/values';
import { agreementState, companyReference } from '../present/clients';
import { employeeReference, groupReference } from '../present/people';
import type { Account } from '../state/account';
import type { Agreement, ServicePeriod } from '../state/equipment';
import { equipmentOf } from './equipment';

const BILLING: Record<string, string> = {
  'with-active-periods': 'active_now',
  'with-future-periods': 'active_future',
  'without-active-periods': 'inactive_now',
  'agreement-inactive': 'inactive_now',
};

const startOf = ({ periods }: Agreement): string => periods.map(({ startDate }) => startDate).sort()[0] ?? '';
const endOf = ({ periods }: Agreement): string =>
  periods
    .map(({ endDate }) => endDate)
    .sort()
    .at(-1) ?? '';

const ORDERS: Record<string, (account: Account, agreement: Agreement) => string> = {
  title: (_, { title }) => title,
  company_name: (account, { companyIds }) => account.companies.withId(companyIds[0])?.name ?? '',
  min_start_date: (_, agreement) => startOf(agreement),
  max_end_date: (_, agreement) => endOf(agreement),
};

function record(account: Account, agreement: Agreement) {
  const { id, periods, isClosed = false } = agreement;
  const companies = agreement.companyIds.map((company) => companyReference(account, company));
  return {
    id,
    sequentialId: agreement.number,
    active: agreement.active,
    title: agreement.title,
    billingStatus: periods.length ? BILLING[agreementState(agreement)] : 'none',
    servicePeriodsCost: periods.reduce((total, { cost }) => total + cost, 0),
    servicePeriodsStartDate: startOf(agreement),
    servicePeriodsEndDate: endOf(agreement),
    companies: companies
      .filter((company) => company !== null)
      .map(({ sequential_id, name, category }) => ({ sequentialId: sequential_id, name, category })),
    defaultAssignee: {
      employee: employeeReference(account.employees.withId(agreement.assigneeId)),
      group: groupReference(account, agreement.groupId),
    },
    observers: {
      employees: account.employees.withIds(agreement.observerIds).map(employeeReference),
      groups: [],
    },
    parameters: agreement.parameters ?? [],
    filesCount: 0,
    servicePeriodsCount: periods.length,
    issuesCount: account.issues.rows.filter(({ agreementId }) => agreementId === id).length,
    equipmentsCount: account.equipment.rows.filter(({ agreementIds }) => agreementIds.includes(id)).length,
    maintenanceEntitiesCount: agreement.aimIds.length,
    canShowAttachments: !isClosed,
    canShowServicePeriods: !isClosed,
    canShowIssues: !isClosed,
    canShowMaintenanceEntities: !isClosed,
    canShowEquipments: !isClosed,
  };
}

const periodRecord = ({ number, id: _, ...period }: ServicePeriod) => ({ sequentialId: number, ...period });

const agreementOf = ({ account, params }: Call): Agreement => account.agreements.get(params['agreement']);

export const agreementRoutes: Routes = {
  'GET agreements': ({ account, query }) => {
    const search = text(query['search_string']).toLowerCase();
    const [name, direction] = text(query['sort_by']).split(' ');
    const read = ORDERS[name] ?? ORDERS['title'];
    const found = account.agreements.rows
      .filter((agreement) =>
        `${agreement.title} ${ORDERS['company_name'](account, agreement)}`.toLowerCase().includes(search),
      )
      .sort((a, b) => read(account, a).localeCompare(read(account, b)) * (direction === 'desc' ? -1 : 1));
    return collection(found, query, (agreement) => record(account, agreement));
  },
  'GET agreements/:agreement': (call) => record(call.account, agreementOf(call)),
  'GET agreements/:agreement/service_periods': (call) =>
    collection(agreementOf(call).periods, call.query, periodRecord),
  'GET agreements/:agreement/equipments': (call) => {
    const { id } = agreementOf(call);
    return equipmentOf(call, ({ agreementIds }) => agreementIds.includes(id));
  },
};
