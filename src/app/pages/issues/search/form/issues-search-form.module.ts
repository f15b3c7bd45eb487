import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IssuesSearchFormPage } from './issues-search-form.page';

const ROUTES: Routes = [
  { path: '', component: IssuesSearchFormPage },
  {
    path: 'issues-search-list',
    loadChildren: () => import('../list/issues-search-list.module').then((m) => m.IssuesSearchListModule),
  },
];

@NgModule({ imports: [RouterModule.forChild(ROUTES)] })
export class IssuesSearchFormPageModule {}
