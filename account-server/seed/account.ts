import { Account } from '../state/account';
import { seedClients } from './clients';
import { seedDefinitions } from './definitions';
import { seedAgreements, seedEquipment } from './equipment';
import { seedIssues } from './issues';
import { seedPeople } from './people';
import { Random } from './random';
import { type Language, sayIn } from './text';

const TIME_ZONE = 'Europe/Moscow';

export function seededAccount(name: string, language: Language): Account {
  const account = new Account(name, language, TIME_ZONE);
  const say = sayIn(language);
  const random = new Random();
  seedDefinitions(account, say);
  seedPeople(account, say, random);
  seedClients(account, say, random);
  seedEquipment(account, say, random);
  seedAgreements(account, say, random);
  seedIssues(account, say, random);
  return account;
}
