import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ContactsListItemComponent } from '@app/components/contacts-list-item/contacts-list-item.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { ContactCard24IconComponent } from '@kit/icons/contact-card-24-icon.component';
import { ContactsListViewModel } from './contacts-list.view-model';

@Component({
  selector: 'app-contacts-list-page',
  imports: [ContactsListItemComponent, ListFrameComponent, ListRowDirective],
  providers: [ContactsListViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-list-frame
      isSearchFolded
      isPlainWhenEmpty
      title="pages.clients.tabs.contacts"
      emptyText="pages.clients.contacts.no-items"
      notFoundText="pages.clients.contacts.no-items-found"
      rowTestId="contact"
      [rowsOpen]="false"
      [list]="vm.list"
      [search]="vm.search"
      [searchText]="vm.searchString()"
      [emptyIcon]="EMPTY_ICON"
    >
      <ng-template let-contact [listRow]="vm.list"
        ><app-contacts-list-item [contact]="contact"
      /></ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactsListPage {
  protected readonly vm = inject(ContactsListViewModel);

  protected readonly EMPTY_ICON = ContactCard24IconComponent;

  constructor() {
    void this.vm.list.reload();
  }
}
