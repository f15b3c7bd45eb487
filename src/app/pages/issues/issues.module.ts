import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssuesPage } from './issues.page';

const ROUTES: Routes = [
  { path: '', component: IssuesPage },
  {
    path: ':id/history-events',
    loadChildren: () =>
      import('@app/pages/issue-card/history-events/history-events.module').then((m) => m.HistoryEventsModule),
  },
];

@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssuesPageModule {}
