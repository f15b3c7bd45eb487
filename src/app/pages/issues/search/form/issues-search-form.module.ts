import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssuesSearchFormPage } from './issues-search-form.page';

const ROUTES: Routes = [
  { path: '', component: IssuesSearchFormPage },
  {
    path: 'issues-search-list',
    loadComponent: () => import('../list/issues-search-list.page').then((m) => m.IssuesSearchListPage),
  },
];

@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssuesSearchFormPageModule {}
