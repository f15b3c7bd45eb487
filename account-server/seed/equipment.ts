import moment from 'moment-timezone';
import type { Account } from '../state/account';
import type { Aim } from '../state/clients';
import { TRADES } from './catalogue/trades';
import type { Random } from './random';
import type { Say, Text } from './text';

interface Model {
  kindId: number;
  makerId: number;
  modelId: number;
}

const CONTRACT: Text = ['Договор обслуживания', 'Service contract'];

export function seedEquipment(account: Account, say: Say, random: Random): void {
  const models = seedModels(account, say);
  for (const aim of account.aims.rows) {
    for (let i = 0, count = random.between(1, 4); i < count; i++) {
      addEquipment(account, random, aim, random.pick(models), null);
    }
  }
}

function seedModels(account: Account, say: Say): Model[] {
  const { equipmentClasses: classes } = account;
  return TRADES.flatMap(({ equipment }) =>
    equipment.flatMap(({ kind, maker, models }) => {
      const kindId = classes.add({ level: 'kind', name: say(kind), parentId: null }).id;
      const makerId = classes.add({ level: 'maker', name: maker, parentId: kindId }).id;
      return models.map((name) => {
        const modelId = classes.add({ level: 'model', name, parentId: makerId }).id;
        return { kindId, makerId, modelId };
      });
    }),
  );
}

export function addEquipment(
  account: Account,
  random: Random,
  aim: Aim,
  model: Model,
  parentId: number | null,
): number {
  return account.equipment.add({
    ...model,
    serialNumber: `SN-${random.between(100_000, 999_999)}`,
    inventoryNumber: String(random.between(1000, 9999)),
    comment: '',
    companyId: aim.companyId,
    aimId: aim.id,
    warehouseId: null,
    parentId,
    agreementIds: [],
    parameters: {},
    files: [],
  }).id;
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
