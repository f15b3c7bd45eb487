import { inject, Injectable } from '@angular/core';
import { AccountNameParser } from '@app/core/configuration/account-name-parser';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import { DbAdapter } from './db-adapter';

const BOOK_KEY = 'STORE_OWNERS';

interface StoreOwner {
  /** As `serverName` returns it. */
  server: string;
  /** The account's own domain, as the service told it. */
  parkedDomain?: string;
}

type Book = Record<string, StoreOwner>;

export const documentStoreName = (store: string): string => `wexlon-mobile.${store}.v2.json`;

/**
 * Whose data the phone keeps under which name. Any server may give its users whatever ids it likes, so the id alone
 * would open one agent's data to everybody who can set up a server. The service's own agents keep the names of
 * earlier versions, which knew ids only.
 */
@Injectable({ providedIn: 'root' })
export class StoreNames {
  private readonly preferences = inject(PreferencesService);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly accounts = inject(AccountNameParser);
  private readonly dbAdapter = inject(DbAdapter);

  private book?: Promise<Book>;
  private current?: { userId: number; server: string; store: string };

  /** The name that all files and tables of the agent carry. */
  of(userId: number): string {
    return this.current?.userId === userId ? this.current.store : String(userId);
  }

  /**
   * For data that are stored under a server's own numbers. Missing where earlier versions stored them without a
   * server's name.
   */
  get serverSuffix(): string | undefined {
    const { userId, server, store } = this.current ?? {};
    return store === String(userId) ? undefined : server && suffixOf(server);
  }

  /**
   * To be called before anybody can sign in: what an earlier version left without an owner belongs to the agent who
   * is still signed in.
   */
  async load(): Promise<void> {
    await (this.book ??= this.read());
  }

  /**
   * Finds the store of the agent whose sign-in is stored.
   * @param askParkedDomain asks the server for the account's own domain.
   */
  async find(askParkedDomain?: () => Promise<string | undefined>): Promise<void> {
    const owner = await this.storedOwner();
    if (!owner) return;
    const { userId, server } = owner;
    const book = await (this.book ??= this.read());
    const store =
      storeOf(book, userId, server) ??
      (await this.storeOfParkedDomain(book, userId, server, askParkedDomain)) ??
      (await this.freeStore(book, userId, server));
    this.current = { userId, server, store };
    if (!book[store]) await this.write({ ...book, [store]: { server } });
  }

  /** Whether a server is the service's own, or one that somebody has signed in to on this phone. */
  async knowsServer(domainUrl: string): Promise<boolean> {
    const name = this.accounts.serverName(domainUrl);
    if (this.accounts.isService(name)) return true;
    const book = await (this.book ??= this.read());
    return Object.values(book).some(({ server, parkedDomain }) => server === name || parkedDomain === name);
  }

  /** Only the service knows which account a domain belongs to. Any other server could claim another's. */
  async noteParkedDomain(domain: string | undefined): Promise<void> {
    const { current } = this;
    if (!current || !this.accounts.isService(current.server)) return;
    const book = await (this.book ??= this.read());
    const parkedDomain = this.serverOf(domain);
    if (book[current.store]?.parkedDomain === parkedDomain) return;
    await this.write({ ...book, [current.store]: { server: current.server, parkedDomain } });
  }

  private serverOf(domain: string | undefined): string | undefined {
    const address = `https://${domain}/`;
    return domain && URL.canParse(address) ? this.accounts.serverName(address) : undefined;
  }

  private async storedOwner(): Promise<{ userId: number; server: string } | undefined> {
    const user = await this.currentUserDbSource.loadUser();
    const domainUrl = await this.currentUserDbSource.loadDomainUrl();
    return user && domainUrl ? { userId: user.id, server: this.accounts.serverName(domainUrl) } : undefined;
  }

  private async read(): Promise<Book> {
    const stored = await this.preferences.get<Book>(BOOK_KEY);
    if (stored) return stored;
    const owner = await this.storedOwner();
    return this.write(owner ? { [owner.userId]: { server: owner.server } } : {});
  }

  private async write(book: Book): Promise<Book> {
    await this.preferences.set(BOOK_KEY, book);
    this.book = Promise.resolve(book);
    return book;
  }

  /**
   * The same agent may sign in by the account's own domain now and by the service's domain before, or the other way
   * round.
   */
  private async storeOfParkedDomain(
    book: Book,
    userId: number,
    server: string,
    askParkedDomain?: () => Promise<string | undefined>,
  ): Promise<string | undefined> {
    const hasOthers = storesOf(book, userId).length > 0;
    if (!hasOthers || !this.accounts.isService(server)) return undefined;
    const parked = this.serverOf(await askParkedDomain?.());
    return parked && storeOf(book, userId, parked);
  }

  private async freeStore(book: Book, userId: number, server: string): Promise<string> {
    const plain = String(userId);
    const isTheirs = this.accounts.isService(server) || (await this.leftFor(plain)) === server;
    if (isTheirs && !book[plain]) return plain;

    const named = `${userId}@${suffixOf(server)}`;
    let store = named;
    // The service's agent may have begun theirs when the domain was still the account's.
    for (let copy = 2; book[store]; copy++) store = `${named}.${copy}`;
    return store;
  }

  /** The own domain of the account whose agent used the store in an earlier version. */
  private async leftFor(store: string): Promise<string | undefined> {
    const text = await new Promise<string | null>((done) =>
      this.dbAdapter.loadDatabase(documentStoreName(store), done),
    );
    const documents = safeJsonParse<StoredDocuments>(text);
    const settings = documents?.collections?.find(({ name }) => name === 'settings')?.data;
    const domain = settings?.find(({ name }) => name === 'parked_domain')?.value;
    return this.serverOf(domain);
  }
}

/** Phones allow no port in a file's name. */
const suffixOf = (server: string): string => server.replace(':', '_');

interface StoredDocuments {
  collections?: { name: string; data: { name?: string; value?: string }[] }[];
}

function storesOf(book: Book, userId: number): [string, StoreOwner][] {
  return Object.entries(book).filter(([store]) => store.split('@')[0] === String(userId));
}

function storeOf(book: Book, userId: number, server: string): string | undefined {
  const stores = storesOf(book, userId);
  const own = stores.find(([, owner]) => owner.server === server);
  return (own ?? stores.find(([, owner]) => owner.parkedDomain === server))?.[0];
}
