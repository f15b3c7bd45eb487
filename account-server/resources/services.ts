import { Refusal } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, idOrNone, list, number, text } from '../http/values';
import { goodsTree } from '../present/goods';
import { employeeReference } from '../present/people';
import type { Account } from '../state/account';
import { DOCUMENT_DEFAULTS } from '../state/documents';
import type { ServiceLine } from '../state/service-lines';
import type { Goods } from '../state/stock';
import { issueOf } from './issues';
import { treeItem, treePage } from '../present/trees';

const isStored = ({ kind }: Goods): boolean => kind === 'product' || kind === 'material';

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
  if (!goods || quantity <= 0) throw new Refusal(422, { errors: {} });
  return {
    goodsId: goods.id,
    quantity,
    discount: number(sent['discount']) ?? 0,
    total: number(sent['total']) ?? 0,
    totalVat: number(sent['total_nds']) ?? 0,
    comment: text(sent['comment']),
    performerId: idOrNone(sent['performer_id']),
  };
}

/** Takes used goods from their warehouses, one document for each warehouse. */
function writeOff(call: Call): object {
  const { account, body, user } = call;
  const issue = issueOf(call);
  const sent = list(body['documents']).map(fields);
  const warehouses = new Set(sent.map((entry) => number(entry['warehouse_id'])));
  if (!sent.length || [...warehouses].some((id) => !account.warehouses.withId(id))) return { success: false };

  for (const fromId of warehouses) {
    const taken = sent.filter((entry) => number(entry['warehouse_id']) === fromId);
    account.documents.add({
      ...DOCUMENT_DEFAULTS,
      kind: 'writing_off',
      createdAt: account.time(),
      accountedAt: account.time(),
      fromId: fromId ?? null,
      authorId: user.id,
      issueId: issue.id,
      companyId: issue.companyId,
      items: taken.map((entry: Fields) => ({
        id: account.ids.next(),
        goodsId: number(entry['nomenclature_item_id']) ?? 0,
        quantity: number(entry['quantity']) ?? 0,
      })),
    });
  }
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
    const line = call.account.serviceLines.get(call.params['line']);
    return lineRecord(call.account, Object.assign(line, sentLine(call)));
  },
  'DELETE issues/:issue/services/:line': ({ account, params }) => {
    account.serviceLines.remove(account.serviceLines.get(params['line']));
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
