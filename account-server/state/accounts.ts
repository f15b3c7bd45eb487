import { seededAccount } from '../seed/account';
import type { Language } from '../seed/text';
import type { Account } from './account';

const LANGUAGES: Record<string, Language> = { demo: 'ru', 'demo-en': 'en' };

/** The demo accounts. Each is made when it is first asked for, as a test needs only one. */
export class Accounts {
  private readonly made = new Map<string, Account>();

  /** The account of a sign-in that names none. */
  get main(): Account {
    return this.make('demo', 'ru');
  }

  get used(): Account[] {
    return [...this.made.values()];
  }

  find(name: string): Account | undefined {
    return Object.hasOwn(LANGUAGES, name) ? this.make(name, LANGUAGES[name]) : undefined;
  }

  startAgain(): void {
    this.made.clear();
  }

  private make(name: string, language: Language): Account {
    const account = this.made.get(name) ?? seededAccount(name, language);
    this.made.set(name, account);
    return account;
  }
}
