import type { Account } from '../state/account';
import type { Equipment } from '../state/equipment';

export function equipmentName(account: Account, { kindId, makerId, modelId }: Equipment): string {
  return account.equipmentClasses
    .withIds([kindId, makerId, modelId].filter((id) => id !== null))
    .map(({ name }) => name)
    .join(' ');
}
