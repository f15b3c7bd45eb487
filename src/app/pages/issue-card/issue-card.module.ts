import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssueCardPage } from './issue-card.page';

const ROUTES: Routes = [
  { path: '', component: IssueCardPage },
  {
    path: 'history-events',
    loadChildren: () => import('./history-events/history-events.module').then((m) => m.HistoryEventsModule),
  },
];

/** The card of a ticket, and beside it the pages that open over it. */
@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssueCardPageModule {}
