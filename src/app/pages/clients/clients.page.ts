import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ContactsListItemComponent } from '@app/components/contacts-list-item/contacts-list-item.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Contact } from '@app/models/contact';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { ContactCard24IconComponent } from '@kit/icons/contact-card-24-icon.component';
import { ClientsNavigationTabsComponent } from './clients-navigation-tabs.component';
import { type Client, ClientsViewModel } from './clients.view-model';
import { CompaniesListItemComponent } from './companies-list-item.component';

/** The account's companies and contact persons. */
@Component({
  selector: 'app-clients-page',
  imports: [
    ClientsNavigationTabsComponent,
    CompaniesListItemComponent,
    ContactsListItemComponent,
    ListFrameComponent,
    ListRowDirective,
  ],
  providers: [ClientsViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      isSearchFolded
      title="pages.clients.title"
      rowTestId="client"
      [hasCount]="false"
      [rowsOpen]="false"
      [list]="vm.activeTab().list"
      [search]="vm.tabs.length ? search : undefined"
      [searchText]="vm.activeTab().searchString()"
      [reload]="reload"
      [emptyText]="empty().text"
      [notFoundText]="empty().text"
      [emptyIcon]="empty().icon"
    >
      <ng-template #above><app-clients-navigation-tabs /></ng-template>
      <ng-template let-client [listRow]="vm.activeTab().list">
        @if (isContact(client)) {
          <app-contacts-list-item [contact]="client" />
        } @else {
          <app-companies-list-item [company]="client" />
        }
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientsPage {
  protected readonly vm = inject(ClientsViewModel);

  protected readonly empty = computed(() =>
    this.vm.selectedTab() === 'contacts'
      ? { text: 'pages.clients.contacts.no-items', icon: ContactCard24IconComponent }
      : { text: 'pages.clients.companies.no-items', icon: ClientsIconComponent },
  );
  protected readonly search = (text: string) => this.vm.search(text);
  protected readonly reload = () => this.vm.reload();

  constructor() {
    void this.vm.fetchFirstPage();
  }

  protected isContact(client: Client): client is Contact {
    return 'fullName' in client;
  }
}
