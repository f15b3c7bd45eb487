/*
 * Seeds the classes of equipment, the items that stand at the sites, and the service contracts
 * that cover them. Classes come first, since each item is built from a model and the kind and
 * maker above it. The nested store, the remarks and the contracts then work on items that already
 * exist, and the remarks also need two warehouses. New items go through addEquipment, whether they
 * are seeded for a site, asked for by a ticket through equipmentAt or placed inside another item.
 */
import moment from 'moment-timezone';
import type { Account } from '../state/account';
import type { Aim } from '../state/clients';
import type { Equipment, ServicePeriod } from '../state/equipment';
import { TRADES } from './catalogue/trades';
import type { Random } from './random';
import type { Say, Text } from './text';

const CONTRACT: Text = ['Договор обслуживания', 'Service contract'];
const USED_UP: Text = ['Выезды по договору закончились', 'The call-outs of this contract are used up'];

const MANUAL: Text = [
  '<p>Перед вскрытием корпуса отключите питание и подождите пять минут: конденсаторы держат заряд.</p><p>Фильтр меняют раз в полгода, уплотнения раз в два года. Допустимое отклонение температуры: ±1,5 °C. При коде E4 проверьте датчик испарителя, при E7 давление в контуре.</p><p>Моменты затяжки и схема: <a href="https://example.com/manual">руководство</a></p>',
  '<p>Cut the power and wait five minutes before you open the casing: the capacitors hold their charge.</p><p>Change the filter twice a year and the gaskets every other year. The temperature may differ by ±1.5 °C. At code E4 check the sensor of the evaporator, at E7 the pressure.</p><p>Torques and wiring: <a href="https://example.com/manual">manual</a></p>',
];
const REMARK: Text = [
  '<p>Стоит за перегородкой, ключ у управляющего.</p>',
  '<p>Stands behind the partition, the manager has the key.</p>',
];

/**
 * Parts added to the nested store, besides the one unit.
 */
const NESTED = 30;

interface Model {
  kindId: number;
  makerId: number;
  modelId: number;
}

/**
 * Builds a tree of three levels through parentId: kind, maker, model. The maker is added anew
 * under each kind, so one that makes two kinds of equipment has two rows.
 */
export function seedEquipmentClasses(account: Account, say: Say): void {
  const { equipmentClasses: classes } = account;
  for (const { kind, maker, models } of TRADES.flatMap(({ equipment }) => equipment)) {
    const kindId = classes.add({ level: 'kind', name: say(kind), parentId: null }).id;
    const makerId = classes.add({ level: 'maker', name: maker, parentId: kindId }).id;
    for (const name of models) classes.add({ level: 'model', name, parentId: makerId });
  }
}

/** Every model that the account knows, with what stands above it. */
function modelsOf({ equipmentClasses: classes }: Account): Model[] {
  // The names in this callback fit only model rows. For a maker row, makerId is really the id of
  // its kind, and a kind row has no parent, which is why the level is checked before anything is
  // returned.
  return classes.rows.flatMap(({ id: modelId, parentId: makerId, level }) => {
    const kindId = classes.withId(makerId)?.parentId;
    return level === 'model' && makerId && kindId ? [{ modelId, makerId, kindId }] : [];
  });
}

/**
 * Sites are filled at random, and a draw of zero leaves one without equipment.
 */
export function seedEquipment(account: Account, random: Random): void {
  const models = modelsOf(account);
  for (const aim of account.aims.rows) {
    for (let i = random.below(3); i > 0; i--) addEquipment(account, random, aim, random.pick(models));
  }
}

/** The item of a kind that stands at a site. Where there is none yet, one is put there. */
export function equipmentAt(account: Account, random: Random, aim: Aim, kind: string): Equipment {
  const models = modelsOf(account).filter(
    ({ kindId }) => account.equipmentClasses.withId(kindId)?.name === kind,
  );
  // Relies on the kind having at least one model and a name that no other kind shares; then the
  // first model's kindId stands for all of them. The name has to be in the wording the account was
  // seeded with.
  const isFitting = ({ aimId, kindId }: Equipment) => aimId === aim.id && kindId === models[0].kindId;
  return account.equipment.rows.find(isFitting) ?? addEquipment(account, random, aim, random.pick(models));
}

/** A cold store with its units and their parts: three levels, and more parts than fit on a page. */
export function seedNestedEquipment(account: Account, random: Random): void {
  const [aim] = account.aims.rows;
  const models = modelsOf(account);
  // addEquipment makes items without a parent, so the parent is set on the result.
  const inside = (parent: Equipment): Equipment =>
    Object.assign(addEquipment(account, random, aim, random.pick(models)), { parentId: parent.id });
  // Takes over the first item there is and moves it to the first site, together with that site's
  // company, so that the whole tree stands in one place.
  const [store] = account.equipment.rows;
  Object.assign(store, { aimId: aim.id, companyId: aim.companyId });
  const unit = inside(store);
  // For i = 0, 5, 10, 15, 20 and 25 the part goes into the unit, the other 24 go straight into the
  // store. With the unit itself the store has 25 direct children.
  for (let i = 0; i < NESTED; i++) inside(i % 5 ? store : unit);
  account.equipment.get(account.equipment.rows.length).isClosed = true;
}

/** What people have written about the first item and its model. */
export function seedEquipmentRemarks(account: Account, say: Say): void {
  const [item] = account.equipment.rows;
  item.comment = say(REMARK);
  const [main, van] = account.warehouses.rows;
  // Rows are picked by position: the first item and four more go to the first warehouse, the next
  // two to the second.
  for (const kept of [item, ...account.equipment.rows.slice(30, 34)]) kept.warehouseId = main.id;
  for (const kept of account.equipment.rows.slice(34, 36)) kept.warehouseId = van.id;
  const model = account.equipmentClasses.withId(item.modelId);
  // The manual belongs to the model, so it is shared by the items of that model, while the remark
  // above is on one item.
  if (model) model.description = say(MANUAL);
}

function addEquipment(account: Account, random: Random, aim: Aim, model: Model): Equipment {
  return account.equipment.add({
    ...model,
    serialNumber: `SN-${random.between(100_000, 999_999)}`,
    inventoryNumber: String(random.between(1000, 9999)),
    comment: '',
    companyId: aim.companyId,
    aimId: aim.id,
    warehouseId: null,
    parentId: null,
    agreementIds: [],
    parameters: { installed_on: '2021/04/12', inspected: random.chance(0.5) },
    files: [],
  });
}

/** One contract for most clients, with a year that is past, running or still ahead. */
export function seedAgreements(account: Account, say: Say, random: Random): void {
  account.companies.rows.forEach((company, i) => {
    // The fifth company, the tenth and so on have no contract.
    if (i % 5 === 4) return;
    // Two contracts are shared between neighbours.
    const companies = i % 9 === 2 ? account.companies.rows.slice(i, i + 2) : [company];
    const agreement = account.agreements.add({
      title: `${say(CONTRACT)} ${100 + i}`,
      active: i % 7 !== 6,
      companyIds: companies.map(({ id }) => id),
      aimIds: account.aims.rows.filter((aim) => aim.companyId === company.id).map((aim) => aim.id),
      assigneeId: random.pick(account.employees.rows).id,
      groupId: null,
      observerIds: random.some(account.employees.rows, 2).map(({ id }) => id),
      periods: [period(account, random, 0), ...(i % 3 ? [] : [period(account, random, 1)])],
      warning: i === 1 ? say(USED_UP) : undefined,
    });
    for (const item of account.equipment.rows.filter(({ companyId }) => companyId === company.id)) {
      if (random.chance(0.7)) item.agreementIds = [agreement.id];
    }
  });
}

function period(account: Account, random: Random, yearsAhead: number): ServicePeriod {
  // A moment changes in place, so the end and the reminder are worked out on clones. In June, a
  // draw of 0 gives 1 June to 31 May next year with the reminder on 1 May; a draw of 12 gives a
  // period that ended this 31 May.
  const start = moment.tz(account.timeZone).startOf('month').subtract(random.between(0, 14), 'months');
  start.add(yearsAhead, 'years');
  return {
    id: account.ids.next(),
    number: yearsAhead + 1,
    startDate: account.time(start),
    endDate: account.time(start.clone().add(1, 'year').subtract(1, 'day')),
    reminderDate: account.time(start.clone().add(11, 'months')),
    cost: random.between(10, 90) * 1000,
    paid: random.chance(0.7),
    postpay: random.chance(0.3),
    comment: '',
  };
}
