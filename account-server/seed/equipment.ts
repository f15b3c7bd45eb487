import moment from 'moment-timezone';
import type { Account } from '../state/account';
import type { Aim } from '../state/clients';
import type { Equipment } from '../state/equipment';
import { TRADES } from './catalogue/trades';
import type { Random } from './random';
import type { Say, Text } from './text';

const CONTRACT: Text = ['Договор обслуживания', 'Service contract'];

interface Model {
  kindId: number;
  makerId: number;
  modelId: number;
}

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
  return classes.rows.flatMap(({ id: modelId, parentId: makerId, level }) => {
    const kindId = classes.withId(makerId)?.parentId;
    return level === 'model' && makerId && kindId ? [{ modelId, makerId, kindId }] : [];
  });
}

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
  const isFitting = ({ aimId, kindId }: Equipment) => aimId === aim.id && kindId === models[0].kindId;
  return account.equipment.rows.find(isFitting) ?? addEquipment(account, random, aim, random.pick(models));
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
    parameters: {},
    files: [],
  });
}

/** One contract for most clients, with a year that is past, running or still ahead. */
export function seedAgreements(account: Account, say: Say, random: Random): void {
  account.companies.rows.forEach((company, i) => {
    if (i % 5 === 4) return;
    const start = moment().startOf('month').subtract(random.between(0, 14), 'months');
    account.agreements.add({
      title: `${say(CONTRACT)} ${100 + i}`,
      active: i % 7 !== 6,
      companyIds: [company.id],
      aimIds: account.aims.rows.filter((aim) => aim.companyId === company.id).map((aim) => aim.id),
      assigneeId: null,
      groupId: null,
      observerIds: [],
      periods: [
        {
          id: account.ids.next(),
          number: 1,
          startDate: account.time(start),
          endDate: account.time(start.clone().add(1, 'year').subtract(1, 'day')),
          reminderDate: null,
          cost: random.between(10, 90) * 1000,
          paid: random.chance(0.7),
          postpay: false,
          comment: '',
        },
      ],
    });
  });
}
