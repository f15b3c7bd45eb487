import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AsyncActionsPage } from './async-actions.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AsyncActionsPage }])] })
export class AsyncActionsPageModule {}
