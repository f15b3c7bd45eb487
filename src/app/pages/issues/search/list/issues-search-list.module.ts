import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IssuesSearchListPage } from './issues-search-list.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: IssuesSearchListPage }])] })
export class IssuesSearchListModule {}
