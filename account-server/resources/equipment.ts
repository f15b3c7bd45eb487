import { collection, pair, records } from '../http/paging';
import { notFound } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, fitsIds, flag, idOrNone, number, numbers, text } from '../http/values';
import { equipmentRecord } from '../present/equipment';
import { equipmentName } from '../present/equipment-name';
import { locations } from '../present/locations';
import { customParameter, parameterFilters } from '../present/parameters';
import { treeItem, treePage } from '../present/trees';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Equipment } from '../state/equipment';
import { fitsParameterFilter } from '../state/parameter-filters';
import { attachmentRoutes } from './attachments';
import { issuesOf } from './issues';

const REQUIRED: Text = ['Заполните это поле', 'Fill in this field'];
const TAKEN: Text = ['Серийный номер уже занят', 'The serial number is taken already'];
const INSIDE_ITSELF: Text = [
  'Оборудование не может стоять в самом себе',
  'Equipment cannot stand inside itself',
];

const OWNERS = {
  company_id_eq_any: 'companyId',
  maintenance_entity_id_eq_any: 'aimId',
  equipment_kind_id_eq_any: 'kindId',
  equipment_manufacturer_id_eq_any: 'makerId',
  equipment_model_id_eq_any: 'modelId',
} as const;

const isFound = (account: Account, item: Equipment, search: string): boolean =>
  `${equipmentName(account, item)} ${item.serialNumber} ${item.inventoryNumber}`
    .toLowerCase()
    .includes(search.trim().toLowerCase());

/** Narrows a list down to what its filters ask for. */
function chosenEquipment({ account, query }: Call): Equipment[] {
  const filters = fields(query['mainFilters']);
  const owners = Object.entries(OWNERS).filter(([key]) => key in filters);
  const parameters = Object.entries(fields(query['customParamsFilters']));
  return account.equipment.rows
    .filter((item) => isFound(account, item, text(filters['search_string'])))
    .filter(({ parentId }) => !flag(filters['not_nested_equipments']) || parentId === null)
    .filter((item) => owners.every(([key, name]) => fitsIds(item[name], filters[key])))
    .filter((item) =>
      parameters.every(([key, wanted]) => fitsParameterFilter(account, item.parameters, key, wanted)),
    );
}

/** The equipment of an owner, narrowed down like the whole list. */
export const equipmentOf = (call: Call, isOwn: (item: Equipment) => boolean) =>
  collection(chosenEquipment(call).filter(isOwn), call.query, (item) => equipmentRecord(call.account, item));

/** The place of an item, from the chosen entry of the tree of places. */
function placeOf(account: Account, sent: unknown): Pick<Equipment, 'companyId' | 'aimId' | 'parentId'> {
  const id = number(fields(sent)['value']);
  const parent = account.equipment.withId(id);
  if (parent) return { companyId: parent.companyId, aimId: parent.aimId, parentId: parent.id };
  const aim = account.aims.withId(id);
  return {
    companyId: aim?.companyId ?? account.companies.withId(id)?.id ?? null,
    aimId: aim?.id ?? null,
    parentId: null,
  };
}

function create({ account, body }: Call): object {
  const missing = [account.say(REQUIRED)];
  const serialNumber = text(body['serial_number']);
  const isTaken = account.equipment.rows.some((item) => serialNumber && item.serialNumber === serialNumber);
  const errors = {
    ...(!account.equipmentClasses.withId(number(body['equipment_kind_id'])) && { equipment_kind: missing }),
    ...(isTaken && { serial_number: [account.say(TAKEN)] }),
    ...(!number(fields(body['inherited_data'])['value']) && { parent_id: missing }),
  };
  if (Object.keys(errors).length) return { errors };

  const item = account.equipment.add({
    kindId: idOrNone(body['equipment_kind_id']),
    makerId: idOrNone(body['equipment_manufacturer_id']),
    modelId: idOrNone(body['equipment_model_id']),
    serialNumber,
    inventoryNumber: text(body['inventory_number']),
    comment: '',
    warehouseId: null,
    agreementIds: numbers(body['agreement_ids']),
    parameters: fields(body['custom_parameters']),
    files: [],
    ...placeOf(account, body['inherited_data']),
  });
  return equipmentRecord(account, item);
}

function update(item: Equipment, body: Fields): void {
  if ('equipment_kind_id' in body) {
    item.kindId = idOrNone(body['equipment_kind_id']);
    item.makerId = idOrNone(body['equipment_manufacturer_id']);
    item.modelId = idOrNone(body['equipment_model_id']);
  }
  if ('serial_number' in body) item.serialNumber = text(body['serial_number']);
  if ('inventory_number' in body) item.inventoryNumber = text(body['inventory_number']);
  if ('agreement_ids' in body) item.agreementIds = numbers(body['agreement_ids']);
  Object.assign(item.parameters, fields(body['custom_parameters']));
}

function isWithin(account: Account, item: Equipment, parentId: number | null): boolean {
  const parent = account.equipment.withId(parentId);
  return !!parent && (parent === item || isWithin(account, item, parent.parentId));
}

function move(account: Account, item: Equipment, sent: unknown): object {
  const place = placeOf(account, sent);
  if (isWithin(account, item, place.parentId)) return { error: account.say(INSIDE_ITSELF) };
  // A contract applies only to equipment of its own clients.
  const agreementIds = item.agreementIds.filter((id) =>
    account.agreements.withId(id)?.companyIds.includes(place.companyId ?? 0),
  );
  return equipmentRecord(account, Object.assign(item, place, { agreementIds }));
}

const itemOf = ({ account, params }: Call): Equipment => account.equipment.get(params['equipment']);

/** The place from which the form for new equipment was opened. */
function startingPlace({ account, query }: Call) {
  const aim = text(query['maintenance_entity_id']);
  const company = text(query['company_id']);
  const owner = aim ? account.aims.get(aim) : company ? account.companies.get(company) : undefined;
  const nodes = locations(account);
  const node = nodes.find(({ id }) => id === owner?.id);
  return node ? treeItem(nodes, node) : null;
}

export const equipmentRoutes: Routes = {
  'GET equipments': (call) =>
    records(chosenEquipment(call), call.query, (item) => equipmentRecord(call.account, item)),
  'POST equipments': create,
  'GET equipments/filters': ({ account }) => parameterFilters(account.equipmentParameters),
  'GET equipments/new': (call) => ({
    can_update_agreements: true,
    selected_inherited_data: startingPlace(call),
    custom_parameters: [],
  }),
  'GET equipments/create_forms/parameters': ({ account, query }) =>
    query['equipment_kind_id']
      ? account.equipmentParameters.map((definition) => customParameter(account, definition, null))
      : [],
  'GET equipments/create_forms/relation_fields': ({ account, query }) => {
    const company = account.companies.rows.find((row) => row.number === number(query['company_id']));
    const own = account.agreements.rows.filter(
      ({ companyIds }) => company && companyIds.includes(company.id),
    );
    return { agreement_ids: own.map(({ id }) => id) };
  },

  'GET equipments/:equipment': (call) => equipmentRecord(call.account, itemOf(call)),
  'PATCH equipments/:equipment': (call) => {
    const { account, body } = call;
    const item = itemOf(call);
    const isTaken = account.equipment.rows.some(
      (other) => other !== item && other.serialNumber === (text(body['serial_number']) || undefined),
    );
    if (isTaken) return { error: account.say(TAKEN) };
    update(item, body);
    return equipmentRecord(account, item);
  },
  'PATCH equipments/:equipment/inheritance': (call) =>
    move(call.account, itemOf(call), call.body['inheritance']),
  'GET equipments/:equipment/issues': (call) => {
    const { id } = itemOf(call);
    return issuesOf(call, ({ equipmentIds }) => equipmentIds.includes(id));
  },
  // Named by its internal id.
  'GET equipments/:equipment/nested_equipments': ({ account, params, query }) => {
    const { id } = account.equipment.getById(params['equipment']);
    const nested = account.equipment.rows.filter(({ parentId }) => parentId === id);
    return records(nested, query, (item) => equipmentRecord(account, item));
  },
  ...attachmentRoutes('equipments/:equipment', 'Equipment', itemOf),

  'GET collections/equipments/inherited_data': ({ account, query }) => {
    const own = account.equipment.rows.find((row) => row.number === number(query['equipment_id']));
    return treePage(
      locations(account).filter(({ id }) => id !== own?.id),
      query,
    );
  },

  'GET qr_scanner/equipments': ({ account, query }) => {
    const isForIssue = flag(query['for_create_issue']);
    const found = account.equipment.rows.filter(
      (item) => isFound(account, item, text(query['search_string'])) && !(isForIssue && item.isClosed),
    );
    return pair(found, query, (item) => equipmentRecord(account, item));
  },
  /** A tag on the equipment holds its serial number. */
  'GET qr_scanner/qr_tags/equipments/:tag': ({ account, params }) => {
    const item = account.equipment.rows.find(({ serialNumber }) => serialNumber === params['tag']);
    if (!item) throw notFound();
    return equipmentRecord(account, item);
  },
};
