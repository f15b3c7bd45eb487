import type { Account } from '../state/account';
import type { Agreement } from '../state/equipment';
import { scheduleOf } from './schedule';

/** The responsible people of a client, contract or service aim, whom its tickets take over. */
const people = (owner: { assigneeId: number | null; groupId: number | null; observerIds?: number[] }) => ({
  default_assignee_id: owner.assigneeId,
  default_assignee_group_id: owner.groupId,
  observers_ids: owner.observerIds ?? [],
  observer_group_ids: [],
});

export function companyReference(account: Account, id: number | null) {
  const company = account.companies.withId(id);
  if (!company) return null;
  const category = account.categories.withId(company.categoryId);
  return {
    id: company.id,
    sequential_id: company.number,
    name: company.name,
    active: company.active,
    category: category ? { name: category.name, color: category.color } : null,
    warning: company.warning,
    ...people(company),
  };
}

export function contactReference(account: Account, id: number | null) {
  const contact = account.contacts.withId(id);
  return contact ? { id: contact.id, sequential_id: contact.number, name: contact.name, active: true } : null;
}

export function aimReference(account: Account, id: number | null) {
  const aim = account.aims.withId(id);
  return aim
    ? {
        id: aim.id,
        sequential_id: aim.number,
        name: aim.name,
        active: aim.active,
        ...scheduleOf(account, aim),
        ...people(aim),
      }
    : null;
}

export function agreementReference(account: Account, id: number | null) {
  const agreement = account.agreements.withId(id);
  if (!agreement) return null;
  const state = agreementState(agreement);
  return {
    id: agreement.id,
    sequential_id: agreement.number,
    name: agreement.title,
    active: agreement.active,
    warning: agreement.warning,
    state,
    indication_class_name: state,
    ...people(agreement),
  };
}

export function agreementState({ active, periods }: Agreement): string {
  const now = Date.now();
  if (!active) return 'agreement-inactive';
  if (periods.some(({ startDate, endDate }) => Date.parse(startDate) <= now && now <= Date.parse(endDate))) {
    return 'with-active-periods';
  }
  return periods.some(({ startDate }) => Date.parse(startDate) > now)
    ? 'with-future-periods'
    : 'without-active-periods';
}
