import moment from 'moment-timezone';
import { pageOf } from '../http/paging';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, flag, idOrNone, list, number, numbers, text } from '../http/values';
import { agreementReference, aimReference, companyReference, contactReference } from '../present/clients';
import { equipmentName } from '../present/equipment-name';
import { issueRecord } from '../present/issue';
import { customParameter } from '../present/parameters';
import { groupReference, employeeReference } from '../present/people';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Equipment } from '../state/equipment';
import type { Priority, WorkType } from '../state/issues';
import type { ParameterDefinition } from '../state/parameters';
import { deadlineFor, newIssue } from '../state/new-issue';
import { addComment } from '../state/history';
import { takeUploaded } from './uploads';

const REQUIRED: Text = ['Заполните это поле', 'Fill in this field'];

/** The custom parameters that the form for a new ticket has. */
const ASKED = ['site_phone', 'visit_day', 'payment', 'warranty'];
/** Required, since the agent must know whom to call. */
const DEMANDED = 'site_phone';

interface Relations {
  companyId: number | null;
  contactId: number | null;
  agreementId: number | null;
  aimId: number | null;
  equipment: Equipment[];
}

/** Sets what follows from a choice, such as the client of a chosen service aim, and drops what no longer fits. */
function settledRelations(account: Account, trigger: string, sent: Fields): Relations {
  const equipment = account.equipment.withIds(numbers(sent['equipment_ids']));
  const aim = account.aims.withId(idOrNone(sent['maintenance_entity_id']));
  const contact = account.contacts.withId(idOrNone(sent['contact_id']));
  const agreement = account.agreements.withId(idOrNone(sent['agreement_id']));
  const chosen = idOrNone(sent['company_id']) ?? contact?.companyId ?? null;
  const implied = {
    maintenance_entity_id: aim?.companyId,
    equipment_ids: equipment.at(0)?.companyId,
    agreement_id: agreement?.companyIds.at(0),
  };
  const companyId = implied[trigger as keyof typeof implied] ?? chosen;
  const aimId = aim?.id ?? (trigger === 'equipment_ids' ? equipment.at(0)?.aimId : null);
  return {
    companyId,
    contactId: contact?.companyId === companyId ? contact.id : null,
    agreementId: companyId && agreement?.companyIds.includes(companyId) ? agreement.id : null,
    aimId: account.aims.withId(aimId)?.companyId === companyId ? (aimId ?? null) : null,
    equipment: equipment.filter((item) => companyId === null || item.companyId === companyId),
  };
}

function askedOf(account: Account, type: WorkType | undefined): ParameterDefinition[] {
  const asked = type && !type.inner ? ASKED : [];
  return account.issueParameters
    .filter(({ code }) => asked.includes(code))
    .map((definition) => ({ ...definition, required: definition.required || definition.code === DEMANDED }));
}

/** Internal tickets can't have the highest priority. */
function prioritiesFor(account: Account, type: WorkType | undefined): Priority[] {
  return account.priorities.rows.slice(type?.inner ? 1 : 0);
}

function relationFields({ account, body }: Call): object {
  const relations = settledRelations(account, text(body['triggered_field']), body);
  const { companyId, contactId, agreementId, aimId, equipment } = relations;
  const chosenType = account.workTypes.withId(number(body['type_id']));
  const type = companyId && chosenType?.inner ? undefined : chosenType;
  const sentPriority = account.priorities.withId(number(body['priority_id']));
  const priority =
    sentPriority && prioritiesFor(account, type).includes(sentPriority)
      ? sentPriority
      : account.priorities.rows[2];
  const agreement = agreementReference(account, agreementId);
  return {
    selectedValues: {
      type: type && { id: type.id, name: type.name },
      priority: { id: priority.id, name: priority.name, color: priority.color },
      company: companyReference(account, companyId) ?? undefined,
      contact: contactReference(account, contactId) ?? undefined,
      agreement: agreement ? { ...agreement, sequentialId: agreement.sequential_id } : undefined,
      maintenanceEntity: aimReference(account, aimId) ?? undefined,
      equipments: equipment.map((item) => ({ id: item.id, name: equipmentName(account, item) })),
      deadline: deadlineFor(account, priority.id, account.time()) ?? undefined,
      group: groupReference(account, type?.groupId ?? null),
      assignee: employeeReference(account.employees.withId(account.companies.withId(companyId)?.assigneeId)),
    },
    collectionParams: { company_id: companyId, maintenance_entity_id: aimId },
  };
}

function errorsOf(account: Account, sent: Fields): Fields | undefined {
  const missing = [account.say(REQUIRED)];
  const type = account.workTypes.withId(number(sent['work_type_id']));
  const parameters = fields(sent['custom_parameters']);
  const unfilled = askedOf(account, type).filter(({ code, required }) => required && !parameters[code]);
  const wrong = {
    ...(!text(sent['title']).trim() && { title: missing }),
    ...(!type && { work_type_id: missing }),
    ...(unfilled.length && {
      custom_parameters: Object.fromEntries(unfilled.map(({ code }) => [code, missing])),
    }),
  };
  return Object.keys(wrong).length ? { validation_triggers_errors: { field_errors: wrong } } : undefined;
}

function create({ account, body, user }: Call): object {
  const errors = errorsOf(account, body);
  if (errors) return { errors };

  const priorityId = number(body['priority_id']) ?? account.priorities.rows[2].id;
  const deadline = text(body['deadline_at']);
  const issue = newIssue(account, {
    title: text(body['title']),
    description: text(body['description']),
    typeId: number(body['work_type_id']) ?? 0,
    priorityId,
    assigneeId: idOrNone(body['assignee_id']),
    groupId: idOrNone(body['group_id']),
    companyId: idOrNone(body['company_id']),
    contactId: idOrNone(body['contact_id']),
    agreementId: idOrNone(body['agreement_id']),
    aimId: idOrNone(body['maintenance_entity_id']),
    equipmentIds: numbers(body['equipment_ids']),
    parentId: idOrNone(body['parent_id']),
    authorId: user.id,
    parameters: withFlags(account, fields(body['custom_parameters'])),
    automaticDeadline: flag(body['automatic_deadline']),
    ...(deadline && { deadlineAt: account.time(moment(deadline)) }),
  });
  const sentFiles = list(body['temp_attachments']).map(fields);
  if (sentFiles.length) {
    const files = takeUploaded(
      account,
      sentFiles.map(({ id }) => Number(id)),
    );
    for (const file of files) {
      const sent = sentFiles.find(({ id }) => id === file.id)!;
      Object.assign(file, { description: text(sent['description']), isPublic: flag(sent['is_public']) });
    }
    addComment(account, issue, user, { content: '', isPublic: files[0].isPublic, files });
  }
  return issueRecord(account, issue);
}

/** The form sends checkboxes as texts. */
function withFlags(account: Account, sent: Fields): Fields {
  const flags = account.issueParameters.filter(({ fieldType }) => fieldType === 'ftcheckbox');
  const ticked = flags
    .filter(({ code }) => code in sent)
    .map(({ code }): [string, boolean] => [code, flag(sent[code])]);
  return { ...sent, ...Object.fromEntries(ticked) };
}

function ancestorsOf(account: Account, item: Equipment): Equipment[] {
  const parent = account.equipment.withId(item.parentId);
  return parent ? [...ancestorsOf(account, parent), parent] : [];
}

function descendantsOf(account: Account, item: Equipment): Equipment[] {
  const children = account.equipment.rows.filter(({ parentId }) => parentId === item.id);
  return children.flatMap((child) => [child, ...descendantsOf(account, child)]);
}

function equipmentNode(account: Account, item: Equipment): object {
  const name = (shown: Equipment) => ({ id: shown.id, displayName: equipmentName(account, shown) });
  const descendants = descendantsOf(account, item);
  return {
    ...name(item),
    isParent: descendants.length > 0,
    ancestors: [...ancestorsOf(account, item), item].map(name),
    descendantIds: descendants.map(({ id }) => id),
  };
}

export const newIssueRoutes: Routes = {
  'POST issues': create,
  'PATCH issues/create_forms/relation_fields': relationFields,

  'GET issues/create_forms/custom_parameters': ({ account, query }) => {
    const type = account.workTypes.withId(number(query['work_type_id']));
    return askedOf(account, type).map((definition) => customParameter(account, definition, null));
  },

  'GET issues/priorities': ({ account, query }) =>
    prioritiesFor(account, account.workTypes.withId(number(query['work_type_id']))).map(
      ({ id, name, color }) => ({ id, name, color }),
    ),

  'GET collections/issues/grouped_work_types': ({ account, query }) => {
    const search = text(query['search']).toLowerCase();
    const parent = number(query['parent_id']);
    const types = account.workTypes.rows
      .filter(({ name, parentId }) => (search ? name.toLowerCase().includes(search) : parentId === parent))
      .map(({ id, name, parentId }) => {
        const path = account.workTypeGroups.withId(parentId);
        return { id, name, type: 'type', isParent: false, path: path ? [{ name: path.name }] : [] };
      });
    const groups = account.workTypeGroups.rows.map(({ id, name }) => ({
      id,
      name,
      type: 'group',
      isParent: true,
      path: [],
    }));
    return { collection: search || parent !== undefined ? types : groups };
  },

  'GET collections/issues/create_forms/equipments': ({ account, query }) => {
    const search = text(query['search']).toLowerCase();
    const parent = number(query['parent_id']) ?? null;
    const company = idOrNone(query['company_id']);
    const aim = idOrNone(query['maintenance_entity_id']);
    const found = account.equipment.rows
      .filter(({ companyId, aimId }) => (!company || companyId === company) && (!aim || aimId === aim))
      .filter((item) =>
        search
          ? `${equipmentName(account, item)} ${item.serialNumber}`.toLowerCase().includes(search)
          : item.parentId === parent,
      );
    const { rows, page, isLast } = pageOf(found, query);
    return { collection: rows.map((item) => equipmentNode(account, item)), page, is_last_page: isLast };
  },

  'GET qr_scanner/equipments/:equipment': ({ account, params }) => {
    const item = account.equipment.getById(params['equipment']);
    return [item, ...ancestorsOf(account, item)].map(({ id }) => id);
  },
};
