import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CHILD_PAGES } from './child-pages';
import { IssueCardPage } from './issue-card.page';

/** The card of a ticket, and beside it the pages that open over it. */
@NgModule({ imports: [RouterModule.forChild([{ path: '', component: IssueCardPage }, ...CHILD_PAGES])] })
export class IssueCardPageModule {}
