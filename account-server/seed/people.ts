import type { Account } from '../state/account';
import { ROLES, sections, SIGN_INS } from './catalogue/access';
import { PEOPLE } from './catalogue/names';
import type { Random } from './random';
import type { Say, Text } from './text';

const POSITIONS: readonly Text[] = [
  ['Инженер', 'Engineer'],
  ['Диспетчер', 'Dispatcher'],
  ['Стажёр', 'Trainee'],
  ['Старший инженер', 'Senior engineer'],
];

export function seedPeople(account: Account, say: Say, random: Random): void {
  const roles = new Map(
    ROLES.map(({ code, name, ...rights }) => [code, account.roles.add({ name: say(name), ...rights }).id]),
  );
  const teams = account.groups.rows;

  PEOPLE.forEach((name, i) => {
    const signIn = SIGN_INS.at(i);
    const position = POSITIONS[i] ?? POSITIONS[0];
    account.employees.add({
      name: say(name),
      position: say(position),
      email: `person${i + 1}@${account.name}.example`,
      phone: `+7 812 555-01-${String(i + 10)}`,
      avatarUrl: i % 3 === 2 ? null : `/files/avatars/${i + 1}.png`,
      roleIds: [roles.get(signIn?.role ?? 'engineer') ?? 0],
      groupIds: [teams[i % teams.length].id],
      coordinate: i % 4 === 3 ? null : [59.93 + random.next() / 10 - 0.05, 30.33 + random.next() / 5 - 0.1],
      login: signIn?.login,
      password: signIn?.password,
      needsCode: signIn?.needsCode,
      sections: sections(signIn?.seesAll ?? true),
    });
  });
}
