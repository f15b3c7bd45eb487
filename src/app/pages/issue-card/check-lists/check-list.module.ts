import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CheckListPage } from './check-list.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: CheckListPage }])] })
export class CheckListPageModule {}
