import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { ClientsViewModel } from './clients.view-model';

describe('the lists of clients', () => {
  let server: ServerAndCopiesFake;
  let vm: ClientsViewModel;
  const names = () =>
    vm
      .activeTab()
      .list.items()
      .map((client) => 'name' in client && client.name);
  const page = (...companies: string[]) => ({
    records: companies.map((name, i) => ({ id: i + 1, sequentialId: i + 101, name, active: true })),
    totalCount: companies.length,
    totalPages: 1,
  });
  const firstPages = { companies: page('Bakery', 'Garage'), contacts: page() };

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    const user = { can_show_companies_list: true, can_show_contacts_list: true };
    server.providers.push(ClientsViewModel, { provide: CurrentUserProvider, useValue: { user } });
    await server.start();
    vm = TestBed.inject(ClientsViewModel);
  });

  it('are searched although their first pages are still on the way', async () => {
    let answerLate!: () => void;
    server.silence = new Promise((resolve) => (answerLate = resolve));
    const opening = vm.fetchFirstPage();
    server.answer = page('Bakery');
    const search = vm.search('bak');
    answerLate();
    await Promise.all([opening, search]);
    expect([names(), server.requests.at(-1)]).toMatchObject([
      ['Bakery'],
      { path: 'companies', params: { search_string: 'bak' } },
    ]);
  });

  it('are whole again after a search, whichever of them was searched and also without a network', async () => {
    server.answer = firstPages;
    await vm.fetchFirstPage();
    server.answer = page('Bakery');
    await vm.search('bak');
    vm.selectedTab.set('contacts');
    await server.offline(async () => vm.search(''));
    vm.selectedTab.set('companies');
    expect([names(), vm.activeTab().searchString()]).toEqual([['Bakery', 'Garage'], '']);
  });

  it('do not pass what a search found for all there is when its end fails', async () => {
    server.answer = page('Bakery');
    await vm.search('bak');
    vm.selectedTab.set('contacts');
    server.isFailing = true;
    await vm.search('');
    vm.selectedTab.set('companies');
    expect([names(), vm.activeTab().list.hasFailed()]).toEqual([[], true]);
  });

  it('ask the server anew when the network returns, also the one that can’t be seen', async () => {
    server.answer = firstPages;
    await vm.fetchFirstPage();
    vm.selectedTab.set('contacts');
    await server.offline(async () => {
      await vm.fetchFirstPage();
      server.answer = page('Bakery');
    });
    vm.selectedTab.set('companies');
    await vi.waitFor(() =>
      expect([names(), vm.activeTab().list.showsStoredCopy()]).toEqual([['Bakery'], false]),
    );
  });
});
