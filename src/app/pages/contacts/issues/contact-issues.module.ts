import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ContactIssuesPage } from './contact-issues.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ContactIssuesPage }])] })
export class ContactIssuesModule {}
