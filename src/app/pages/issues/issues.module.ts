import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssuesPage } from './issues.page';

const ROUTES: Routes = [
  { path: '', component: IssuesPage },
  {
    path: ':id',
    loadChildren: () => import('@app/pages/issue-card/issue-card.module').then((m) => m.IssueCardPageModule),
  },
];

@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssuesPageModule {}
