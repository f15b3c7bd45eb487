import type { Account } from '../state/account';
import { pdf } from './pdf';
import { photo } from './photo';
import type { Say, Text } from './text';

const ENTRANCE: Text = ['Вход.png', 'Entrance.png'];
const MANUAL: Text = ['Инструкция по обслуживанию.pdf', 'Service manual.pdf'];

/** The first company, its first service aim and the first piece of equipment come with files. */
export function seedRecordFiles(account: Account, say: Say): void {
  const add = (name: Text, description: Text, isPublic: boolean) => {
    const isPhoto = name === ENTRANCE;
    return account.files.add({
      fileName: say(name),
      contentType: isPhoto ? 'image/png' : 'application/pdf',
      bytes: isPhoto ? photo(1) : pdf('Service manual'),
      description: say(description),
      isPublic,
      createdAt: account.time(),
    });
  };
  const [company] = account.companies.rows;
  const aim = account.aims.rows.find(({ companyId }) => companyId === company.id);
  const route: Text = ['Ворота со двора, звонить охране', 'Gate from the yard, call the guard'];
  company.files.push(add(MANUAL, ['', ''], true));
  aim?.files.push(add(ENTRANCE, route, false), add(MANUAL, ['', ''], true));
  account.equipment.rows[0].files.push(add(MANUAL, ['', ''], true));
}
