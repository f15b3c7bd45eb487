import { computed, inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { type Reading, reshaped } from '@app/core/records/reading';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { type ClientsFirstPage, ClientsRepository } from '@app/data/repositories/clients.repository';
import { CompaniesRepository } from '@app/data/repositories/companies.repository';
import { ContactsRepository } from '@app/data/repositories/contacts.repository';
import type { Company } from '@app/models/company';
import type { Contact } from '@app/models/contact';
import type { PagedRecords } from '@app/models/paged';

export type ClientsTab = keyof ClientsFirstPage;
export type Client = Company | Contact;

interface ClientsParams {
  page: number;
  search_string: string;
}

interface TabState {
  name: ClientsTab;
  list: PagedList<Client>;
  searchString: WritableSignal<string>;
}

/** The lists of companies and contacts, each with its own search. One request loads the first pages of both. */
@Injectable()
export class ClientsViewModel {
  private readonly clientsRepository = inject(ClientsRepository);
  private readonly companiesRepository = inject(CompaniesRepository);
  private readonly contactsRepository = inject(ContactsRepository);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly networkService = inject(NetworkService);

  private firstPage?: Promise<Reading<ClientsFirstPage>>;

  private readonly companies = this.tabState('companies', (params) =>
    this.companiesRepository.getCompanies(params),
  );
  private readonly contacts = this.tabState('contacts', (params) =>
    this.contactsRepository.getContacts(params),
  );

  /** The lists that the agent may see. */
  readonly tabs = this.allowedTabs();
  readonly selectedTab = signal(this.tabs[0]?.name);
  readonly activeTab = computed(() => (this.selectedTab() === 'contacts' ? this.contacts : this.companies));

  constructor() {
    // Reloads the hidden list, which may be the phone's copy. The visible one reloads by itself.
    this.networkService.onReconnect$.pipe(takeUntilDestroyed()).subscribe(() => {
      const hidden = this.tabs.filter((tab) => tab !== this.activeTab());
      for (const { list } of hidden) if (list.showsStoredCopy()) void list.reload();
    });
  }

  async fetchFirstPage(): Promise<void> {
    this.firstPage = this.clientsRepository.getClientsFirstPage();
    for (const { searchString } of this.tabs) searchString.set('');
    await Promise.all(this.tabs.map(({ list }) => list.reload()));
    this.firstPage = undefined;
  }

  /** An empty text ends the search of both lists, which is possible offline too. */
  search(text: string): Promise<unknown> | undefined {
    if (!text)
      return this.tabs.some(({ searchString }) => searchString()) ? this.fetchFirstPage() : undefined;
    if (!this.networkService.hasConnection(true)) return undefined;
    const { list, searchString } = this.activeTab();
    searchString.set(text);
    return list.reload();
  }

  async reload(): Promise<void> {
    if (this.selectedTab() && this.networkService.hasConnection(true)) await this.activeTab().list.reload();
  }

  private tabState(name: ClientsTab, load: (params: ClientsParams) => Promise<ListAnswer<Client>>): TabState {
    const searchString = signal('');
    const loadPage = async (page: number): Promise<ListAnswer<Client>> => {
      if (page === 1 && this.firstPage && !searchString()) {
        return knownRows(reshaped(await this.firstPage, (clients): PagedRecords<Client> => clients[name]));
      }
      // The phone's copy has neither pages nor searches.
      if (!this.networkService.hasConnection(true)) return undefined;
      return load({ page, search_string: searchString() });
    };
    return { name, list: new PagedList(loadPage, { by: searchString }), searchString };
  }

  private allowedTabs(): TabState[] {
    const { user } = this.currentUserProvider;
    return [
      ...(user?.can_show_companies_list ? [this.companies] : []),
      ...(user?.can_show_contacts_list ? [this.contacts] : []),
    ];
  }
}
