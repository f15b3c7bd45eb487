import { Refusal } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, idOrNone, list, number, text } from '../http/values';
import { goodsTree } from '../present/goods';
import { employeeReference } from '../present/people';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import { DOCUMENT_DEFAULTS, missingGoods, sumOf } from '../state/documents';
import type { ServiceLine } from '../state/service-lines';
import { type DocumentItem, isStored } from '../state/stock';
import { issueOf } from './issues';
import { treeItem, treePage } from '../present/trees';

const NOT_ON_PRICE_LIST: Text = ['Нет в прайс-листе', 'Not on the price list'];
const NO_QUANTITY: Text = ['Укажите количество', 'Enter a quantity'];
const TOO_HIGH_DISCOUNT: Text = ['Скидка больше 100 %', 'The discount is above 100%'];
const CLOSED_LINE: Text = ['Эту позицию изменить нельзя', 'This line can no longer be changed'];
const INCOMPLETE: Text = ['Укажите склад и количество', 'Enter a warehouse and a quantity'];

const linesOf = (call: Call): ServiceLine[] => {
  const { id } = issueOf(call);
  return call.account.serviceLines.rows.filter(({ issueId }) => issueId === id);
};

function lineRecord(account: Account, line: ServiceLine) {
  const goods = account.goods.getById(line.goodsId);
  const tree = goodsTree(account, [goods], 'service');
  return {
    sequential_id: line.number,
    issue_sequential_id: account.issues.getById(line.issueId).number,
    service: { id: goods.id, name: goods.name, price: goods.price, nds: goods.vat, unit: goods.unit },
    quantity: line.quantity,
    discount: line.discount,
    nds: goods.vat,
    total: line.total,
    total_nds: line.totalVat,
    performer: employeeReference(account.employees.withId(line.performerId)) ?? null,
    comment: line.comment,
    unit: goods.unit,
    fullpath: treeItem(tree, tree[1]).fullpath,
    can_edit_service: line.editable,
  };
}

function sentLine({ account, body }: Call): Omit<ServiceLine, 'id' | 'number' | 'issueId' | 'editable'> {
  const sent = fields(body['service']);
  const goods = account.goods.withId(number(sent['service_id']));
  const quantity = number(sent['quantity']) ?? 0;
  const discount = number(sent['discount']) ?? 0;
  const errors = {
    ...(!goods && { service_id: [account.say(NOT_ON_PRICE_LIST)] }),
    ...(quantity <= 0 && { quantity: [account.say(NO_QUANTITY)] }),
    ...(discount > 100 && { discount: [account.say(TOO_HIGH_DISCOUNT)] }),
  };
  if (!goods || Object.keys(errors).length) throw new Refusal(422, { errors });
  return {
    goodsId: goods.id,
    quantity,
    discount,
    total: number(sent['total']) ?? 0,
    totalVat: number(sent['total_nds']) ?? 0,
    comment: text(sent['comment']),
    performerId: idOrNone(sent['performer_id']),
  };
}

/** A line that may be changed. Those of a completed ticket stay as they are. */
function editableLine({ account, params }: Call): ServiceLine {
  const line = account.serviceLines.get(params['line']);
  if (!line.editable) throw new Refusal(422, { errors: { base: [account.say(CLOSED_LINE)] } });
  return line;
}

/** The goods to write off by warehouse; nothing when an entry is incomplete. */
function itemsByWarehouse(account: Account, sent: Fields[]): Map<number, DocumentItem[]> | undefined {
  const found = new Map<number, DocumentItem[]>();
  for (const entry of sent) {
    const warehouse = account.warehouses.withId(number(entry['warehouse_id']));
    const goods = account.goods.withId(number(entry['nomenclature_item_id']));
    const quantity = number(entry['quantity']) ?? 0;
    if (!warehouse || !goods || quantity <= 0) return undefined;
    const items = found.get(warehouse.id) ?? [];
    const same = items.find(({ goodsId }) => goodsId === goods.id);
    if (same) same.quantity = sumOf(same.quantity, quantity);
    else items.push({ id: account.ids.next(), goodsId: goods.id, quantity });
    found.set(warehouse.id, items);
  }
  return found.size ? found : undefined;
}

/** Writes off goods with one document for each warehouse, or nothing at all. */
function writeOff(call: Call): object {
  const { account, body, user } = call;
  const issue = issueOf(call);
  const refuse = (reason: Text) => ({ success: false, error: account.say(reason) });
  const items = itemsByWarehouse(account, list(body['documents']).map(fields));
  if (!items) return refuse(INCOMPLETE);

  const drafts = [...items].map(([fromId, taken]) => ({
    ...DOCUMENT_DEFAULTS,
    kind: 'writing_off' as const,
    createdAt: account.time(),
    accountedAt: account.time(),
    fromId,
    authorId: user.id,
    issueId: issue.id,
    companyId: issue.companyId,
    items: taken,
    equipmentIds: [],
  }));
  for (const draft of drafts) {
    const missing = missingGoods(account, draft);
    if (missing) {
      return refuse([`Не хватает на складе: ${missing.name}`, `Not enough in stock: ${missing.name}`]);
    }
  }
  drafts.forEach((draft) => account.documents.add(draft));
  return { success: true };
}

export const serviceRoutes: Routes = {
  'GET issues/:issue/services': (call) => linesOf(call).map((line) => lineRecord(call.account, line)),
  'GET issues/:issue/services/new': () => ({ fullpath: [], comment: '', quantity: 1, discount: 0 }),
  'GET issues/:issue/services/:line/edit': ({ account, params }) =>
    lineRecord(account, account.serviceLines.get(params['line'])),

  'POST issues/:issue/services': (call) => {
    const { account } = call;
    const line = account.serviceLines.add({ ...sentLine(call), issueId: issueOf(call).id, editable: true });
    return lineRecord(account, line);
  },
  'PATCH issues/:issue/services/:line': (call) => {
    const line = editableLine(call);
    return lineRecord(call.account, Object.assign(line, sentLine(call)));
  },
  'DELETE issues/:issue/services/:line': (call) => {
    call.account.serviceLines.remove(editableLine(call));
    return { status: 'success' };
  },

  'GET accounts/services/:service': ({ account, params }) => {
    const { vat, price, unit } = account.goods.getById(params['service']);
    return { nds: vat, price, unit };
  },
  'GET collections/issues/:issue/nomenclature/grouped_services': ({ account, query }) =>
    treePage(goodsTree(account, account.goods.rows, 'service'), query),

  'GET issues/:issue/services/material_assets/documents': (call) => {
    const { account } = call;
    const { id } = issueOf(call);
    const documents = account.documents.rows.filter(
      ({ issueId, kind }) => issueId === id && kind === 'writing_off',
    );
    return {
      collection: documents.map((document) => ({
        sequentialId: document.number,
        state: document.state,
        docType: document.kind,
        fromWarehouse: { name: account.warehouses.withId(document.fromId)?.name },
        itemsCount: document.items.length,
      })),
      policies: { canAddDocuments: true },
    };
  },
  'GET issues/:issue/services/material_assets/documents/new': (call) => ({
    availableServices: linesOf(call)
      .map((line) => ({ line, goods: call.account.goods.getById(line.goodsId) }))
      .filter(({ goods }) => isStored(goods))
      .map(({ line, goods }) => ({
        name: goods.name,
        quantity: line.quantity,
        service: { nomenclatureItemId: goods.id },
      })),
  }),
  'POST issues/:issue/services/material_assets/documents': writeOff,
};
