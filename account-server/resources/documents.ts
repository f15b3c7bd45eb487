import { records } from '../http/paging';
import { notFound } from '../http/refusal';
import type { Call, Handler, Routes } from '../http/routes';
import { fields, number, text } from '../http/values';
import { companyReference } from '../present/clients';
import { equipmentRecord } from '../present/equipment';
import { equipmentName } from '../present/equipment-name';
import { goodsTree } from '../present/goods';
import { employeeReference } from '../present/people';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import { changeState, DOCUMENT_DEFAULTS, missingGoods, transitionsOf } from '../state/documents';
import { type DocumentItem, type Goods, isStored, type StockDocument } from '../state/stock';
import { issueOf } from './issues';
import { treePage } from '../present/trees';

const ITEMS_SHOWN = 10;

const NO_DRAFT: Text = ['Изменить можно только черновик', 'Only a draft can be changed'];
const NO_WAREHOUSE: Text = ['Выберите склад', 'Choose a warehouse'];
const NO_QUANTITY: Text = ['Укажите количество', 'Enter a quantity'];
const NOT_POSSIBLE: Text = [
  'Статус документа уже изменился',
  'The state of the document has changed meanwhile',
];
const LISTED: Text = ['Это оборудование уже в документе', 'This equipment is in the document already'];
const NOT_IN_STOCK: Text = ['Не хватает на складе', 'Not enough in stock'];

const warehouseReference = (account: Account, id: number | null) => {
  const warehouse = account.warehouses.withId(id);
  return warehouse && { id: warehouse.id, sequentialId: warehouse.number, name: warehouse.name };
};

function documentRecord(account: Account, document: StockDocument) {
  const company = companyReference(account, document.companyId);
  return {
    id: document.id,
    sequentialId: document.number,
    docType: document.kind,
    state: document.state,
    accountedAt: document.accountedAt,
    createdAt: document.createdAt,
    fromWarehouse: warehouseReference(account, document.fromId),
    toWarehouse: warehouseReference(account, document.toId),
    author: employeeReference(account.employees.withId(document.authorId)),
    description: document.description,
    issueSequentialId: account.issues.withId(document.issueId)?.number,
    company: company && {
      name: company.name,
      sequentialId: company.sequential_id,
      category: company.category,
    },
    equipmentsCount: document.equipmentIds.length,
    documentItemsCount: document.items.length,
    equipmentCompanyAction: document.equipmentCompanyAction,
  };
}

/** Goods with what the two warehouses of a document have of them. */
function goodsRecord(account: Account, document: StockDocument, goods: Goods) {
  const left = (id: number | null) => account.warehouses.withId(id)?.stock.get(goods.id) ?? null;
  return {
    name: goods.name,
    unit: goods.unit,
    itemType: goods.kind,
    vendorCode: goods.code,
    fromWarehouseRemainders: left(document.fromId),
    toWarehouseRemainders: left(document.toId),
  };
}

const itemRecord = (account: Account, document: StockDocument, { id, goodsId, quantity }: DocumentItem) => ({
  ...goodsRecord(account, document, account.goods.getById(goodsId)),
  id,
  nomenclatureItemId: goodsId,
  quantity,
});

/** Below a ticket only the ticket's own documents are found. */
function documentOf(call: Call): StockDocument {
  const document = call.account.documents.get(call.params['document']);
  if (call.params['issue'] && document.issueId !== issueOf(call).id) throw notFound();
  return document;
}

/** A document can be changed only while it is a draft. */
const changing =
  (change: (call: Call, document: StockDocument) => unknown): Handler =>
  (call) => {
    const document = documentOf(call);
    return document.state === 'drafted' ? change(call, document) : { error: call.account.say(NO_DRAFT) };
  };

function create(call: Call, issueId: number | null): object {
  const { account, body, user } = call;
  const sent = fields(body['document']);
  const kind =
    (['posting', 'writing_off', 'moving'] as const).find((name) => name === sent['doc_type']) ?? 'posting';
  const fromId = account.warehouses.withId(number(sent['from_warehouse_id']))?.id ?? null;
  const toId = account.warehouses.withId(number(sent['to_warehouse_id']))?.id ?? null;
  const isIncomplete = (kind !== 'posting' && !fromId) || (kind !== 'writing_off' && !toId);
  if (isIncomplete) return { error: account.say(NO_WAREHOUSE) };

  const document = account.documents.add({
    ...DOCUMENT_DEFAULTS,
    items: [],
    equipmentIds: [],
    kind,
    fromId,
    toId,
    issueId,
    authorId: user.id,
    companyId: account.issues.withId(issueId)?.companyId ?? null,
    createdAt: account.time(),
    accountedAt: account.time(text(sent['accounted_at']) || undefined),
  });
  return documentRecord(account, document);
}

/** The texts in which a search looks. */
function wordsOf(account: Account, document: StockDocument): string {
  const { sequentialId, fromWarehouse, toWarehouse, author, company } = documentRecord(account, document);
  const names = [fromWarehouse, toWarehouse, author, company].map((record) => record?.name);
  // As the app shows it.
  const shownNumber = `№${String(sequentialId).padStart(6, '0')}`;
  return [shownNumber, ...names].join('\n').toLowerCase();
}

function list(call: Call, documents: StockDocument[]): object {
  const { account, query } = call;
  const kind = text(query['doc_type']);
  const search = text(query['search_string']).trim().toLowerCase();
  const found = documents
    .filter((document) => !kind || document.kind === kind)
    .filter((document) => wordsOf(account, document).includes(search))
    .reverse();
  return {
    ...records(found, query, (document) => documentRecord(account, document)),
    policies: { create: true },
  };
}

const addEquipment = (call: Call, document: StockDocument): object => {
  const sent = fields(call.body['material_assets_document_equipment_item']);
  const item = call.account.equipment.getById(number(sent['equipment_id']) ?? 0);
  if (document.equipmentIds.includes(item.id)) return { error: call.account.say(LISTED) };
  document.equipmentIds.push(item.id);
  return equipmentRecord(call.account, item);
};

const changeItem = (call: Call, document: StockDocument): object => {
  const { account, params, body } = call;
  const sent = fields(body['material_assets_document_item']);
  const quantity = number(sent['quantity']) ?? 0;
  if (quantity <= 0) return { error: account.say(NO_QUANTITY) };

  const goodsId = account.goods.getById(number(sent['nomenclature_item_id']) ?? 0).id;
  if (!params['item']) {
    const item = { id: account.ids.next(), goodsId, quantity };
    document.items.push(item);
    return itemRecord(account, document, item);
  }
  const item = document.items.find(({ id }) => id === Number(params['item']));
  if (!item) throw notFound();
  return itemRecord(account, document, Object.assign(item, { goodsId, quantity }));
};

const changeDocumentState: Handler = (call) => {
  const { account, body } = call;
  const document = documentOf(call);
  const sent = fields(body['material_assets_document'])['state_transition'];
  const transition = transitionsOf(document).find((possible) => possible === sent);
  if (!transition) return { error: account.say(NOT_POSSIBLE) };
  const missing = transition === 'account_document' && missingGoods(account, document);
  if (missing) return { error: `${account.say(NOT_IN_STOCK)}: ${missing.name}` };
  changeState(account, document, transition);
  return documentRecord(account, document);
};

/** The routes for the documents of the account or of one ticket. */
const routesBelow = (path: string): Routes => ({
  [`GET ${path}/:document`]: (call) => documentRecord(call.account, documentOf(call)),
  [`PATCH ${path}/:document`]: changing((call, document) => {
    const sent = fields(call.body['material_assets_document']);
    document.equipmentCompanyAction = text(sent['equipment_company_action']) || null;
    return documentRecord(call.account, document);
  }),
  [`GET ${path}/:document/states`]: (call) => ({ transitions: transitionsOf(documentOf(call)) }),
  [`PATCH ${path}/:document/states`]: changeDocumentState,

  [`GET ${path}/:document/items`]: (call) => {
    const document = documentOf(call);
    return {
      ...records(document.items, call.query, (item) => itemRecord(call.account, document, item), ITEMS_SHOWN),
      documentState: document.state,
      policies: { create_and_update_document: document.state === 'drafted' },
    };
  },
  [`POST ${path}/:document/items`]: changing(changeItem),
  [`PATCH ${path}/:document/items/:item`]: changing(changeItem),
  [`DELETE ${path}/:document/items/:item`]: changing(({ params }, document) => {
    document.items = document.items.filter(({ id }) => id !== Number(params['item']));
    return { status: 'success' };
  }),
  [`GET ${path}/:document/items/:goods/related_form_attributes`]: (call) => {
    const goods = call.account.goods.getById(call.params['goods']);
    return { id: goods.id, ...goodsRecord(call.account, documentOf(call), goods) };
  },

  [`GET ${path}/:document/equipments`]: (call) => {
    const document = documentOf(call);
    const items = call.account.equipment.withIds(document.equipmentIds);
    const isOpen = document.state === 'drafted';
    return {
      ...records(items, call.query, (item) => equipmentRecord(call.account, item), ITEMS_SHOWN),
      documentState: document.state,
      policies: { create: isOpen, create_and_update_document: isOpen },
    };
  },
  [`POST ${path}/:document/equipments`]: changing(addEquipment),
  [`DELETE ${path}/:document/equipments/:item`]: changing(({ params }, document) => {
    document.equipmentIds = document.equipmentIds.filter((id) => id !== Number(params['item']));
    return { status: 'success' };
  }),
});

export const documentRoutes: Routes = {
  'GET material_assets/documents': (call) => list(call, call.account.documents.rows),
  'POST material_assets/documents': (call) => create(call, null),
  ...routesBelow('material_assets/documents'),

  'GET issues/:issue/material_assets/documents': (call) => {
    const { id } = issueOf(call);
    return list(
      call,
      call.account.documents.rows.filter(({ issueId }) => issueId === id),
    );
  },
  'POST issues/:issue/material_assets/documents': (call) => create(call, issueOf(call).id),
  ...routesBelow('issues/:issue/material_assets/documents'),

  'GET collections/issues/material_assets/grouped_items': ({ account, query }) => {
    const stored = account.goods.rows.filter(isStored);
    return treePage(goodsTree(account, stored, 'item'), query);
  },
  'GET collections/issues/material_assets/documents/equipments': ({ account, query }) => {
    const nodes = account.equipment.rows.map((item) => ({
      id: item.id,
      number: item.number,
      type: 'equipment',
      title: equipmentName(account, item),
      subtitle: item.serialNumber,
      parentId: item.parentId,
    }));
    return treePage(nodes, query);
  },
};
