import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ContactsListPage } from './contacts-list.page';

/** The route that loads it says by its data whose contacts these are. */
@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ContactsListPage }])] })
export class ContactsListModule {}
