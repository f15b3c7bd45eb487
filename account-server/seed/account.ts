import { Account } from '../state/account';
import { seedClients } from './clients';
import { seedDefinitions } from './definitions';
import {
  seedAgreements,
  seedEquipment,
  seedEquipmentClasses,
  seedEquipmentRemarks,
  seedNestedEquipment,
} from './equipment';
import { seedAgreementDetails } from './agreement-details';
import { seedCheckListTemplates } from './check-lists';
import { seedIssues } from './issues';
import { seedKnowledgeBase } from './knowledge-base';
import { seedLandmarks } from './landmarks';
import { seedNotifications } from './notifications';
import { seedPeople } from './people';
import { Random } from './random';
import { seedRecordFiles } from './record-files';
import { seedStock } from './stock';
import { type Language, sayIn } from './text';

const TIME_ZONE = 'Europe/Moscow';

export function seededAccount(name: string, language: Language): Account {
  const account = new Account(name, language, TIME_ZONE);
  const say = sayIn(language);
  const random = new Random();
  seedDefinitions(account, say);
  seedPeople(account, say, random);
  seedClients(account, say, random);
  seedEquipmentClasses(account, say);
  seedEquipment(account, random);
  seedNestedEquipment(account, random);
  seedAgreements(account, say, random);
  seedCheckListTemplates(account, say);
  seedIssues(account, say, random);
  seedLandmarks(account, say);
  seedNotifications(account, say, random);
  seedStock(account, say, random);
  seedKnowledgeBase(account, say);
  seedRecordFiles(account, say);
  seedEquipmentRemarks(account, say);
  seedAgreementDetails(account, say);
  return account;
}
