import moment from 'moment-timezone';
import type { Account } from '../state/account';
import { type DocumentKind, type DocumentState, isStored } from '../state/stock';
import { BOLTS, DOCUMENT_NOTES, GOODS, WAREHOUSES } from './catalogue/goods';
import type { Random } from './random';
import type { Say } from './text';

const DOCUMENTS = 45;
const KINDS: readonly DocumentKind[] = ['posting', 'writing_off', 'moving'];
const STATES: readonly DocumentState[] = ['drafted', 'waiting_for_approve', 'accounted', 'accounted'];

export function seedStock(account: Account, say: Say, random: Random): void {
  seedGoods(account, say);
  seedWarehouses(account, say, random);
  for (let age = DOCUMENTS; age > 0; age--) seedDocument(account, say, random, age);
  seedServiceLines(account, random);
}

function seedGoods(account: Account, say: Say): void {
  for (const { name, kind, goods } of GOODS) {
    const group = account.goodsGroups.add({ name: say(name) });
    for (const item of goods) {
      account.goods.add({
        name: say(item.name),
        unit: say(item.unit),
        price: item.price,
        vat: item.vat ?? 0,
        kind,
        code: '',
        groupId: group.id,
      });
    }
  }
  const bolts = account.goodsGroups.add({ name: say(BOLTS.name) });
  for (const size of BOLTS.sizes) {
    for (const length of BOLTS.lengths) {
      account.goods.add({
        name: `${say(BOLTS.name)} M${size}×${length}`,
        unit: say(BOLTS.unit),
        price: size + length / 10,
        vat: 20,
        kind: 'material',
        code: `B-${size}-${length}`,
        groupId: bolts.id,
      });
    }
  }
}

function seedWarehouses(account: Account, say: Say, random: Random): void {
  const goods = account.goods.rows.filter(isStored);
  WAREHOUSES.forEach((name, i) => {
    const kept = i === 0 ? goods : random.some(goods, random.between(5, 15));
    account.warehouses.add({
      name: say(name),
      active: i !== WAREHOUSES.length - 1,
      externalId: i === 0 ? 'WH-01' : '',
      assigneeIds: account.employees.rows.slice(i, i + (i % 3) + 1).map(({ id }) => id),
      observerIds: account.employees.rows.slice(5, 5 + (i % 3)).map(({ id }) => id),
      // One warehouse has a quantity below zero.
      stock: new Map(kept.map(({ id }, place) => [id, place === 3 ? -1 : random.between(1, 60)])),
    });
  });
}

function seedDocument(account: Account, say: Say, random: Random, age: number): void {
  const kind = random.pick(KINDS);
  const [from, to] = random.some(account.warehouses.rows.slice(0, 4), 2);
  const created = account.time(moment().subtract(age * 19, 'hours'));
  const issue = random.chance(0.5) ? random.pick(account.issues.rows) : undefined;
  const goods = random.some(account.goods.rows.filter(isStored), age === 3 ? 25 : random.between(1, 6));
  const state = random.pick(STATES);
  const note = age % 3 === 0 ? DOCUMENT_NOTES.at((age / 3) % DOCUMENT_NOTES.length) : undefined;
  account.documents.add({
    kind,
    // What moves waits at both ends.
    state: kind === 'moving' && state === 'waiting_for_approve' && age % 2 ? 'waiting_for_receive' : state,
    createdAt: created,
    accountedAt: created,
    fromId: kind === 'posting' ? null : from.id,
    toId: kind === 'writing_off' ? null : to.id,
    authorId: random.pick(account.employees.rows).id,
    description: note ? say(note) : '',
    issueId: issue?.id ?? null,
    companyId: issue?.companyId ?? null,
    items: goods.map(({ id }) => ({ id: account.ids.next(), goodsId: id, quantity: random.between(1, 9) })),
    equipmentIds: issue?.equipmentIds.slice(0, 12) ?? [],
    equipmentCompanyAction: issue && age % 4 === 0 ? 'add_equipment_company' : null,
  });
}

const round = (amount: number): number => Math.round(amount * 100) / 100;

function seedServiceLines(account: Account, random: Random): void {
  const offered = account.goods.rows.filter(({ code }) => !code);
  for (const issue of account.issues.rows.filter(({ number }) => number % 3 === 0)) {
    for (const { id, price, vat } of random.some(offered, random.between(1, 4))) {
      const quantity = random.between(1, 3);
      const discount = random.pick([0, 0, 10]);
      const total = round((price * quantity * (100 - discount)) / 100);
      account.serviceLines.add({
        issueId: issue.id,
        goodsId: id,
        quantity,
        discount,
        total,
        totalVat: round((total * vat) / (vat + 100)),
        comment: '',
        performerId: issue.assigneeId,
        editable: issue.completedAt === null,
      });
    }
  }
}
